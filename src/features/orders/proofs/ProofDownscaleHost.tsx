import { useEffect, useRef, useState } from 'react';
import { Image, PixelRatio, StyleSheet, View } from 'react-native';
import { captureView } from '@/platform/capture';
import { computeProofTarget, PROOF_JPEG_QUALITY, type ProofTarget } from './computeProofTarget';
import { serveDownscaling } from './downscaleProof';

const GIVE_UP_AFTER = 4000;
/** Milliseconds after a photo's load event until it is certainly drawn. */
const DRAWN_AFTER = 80;

/** Resolves to the size in pixels. Browsers only support `Image.getSize` with callbacks. */
const sizeOf = (uri: string) =>
  new Promise<{ width: number; height: number }>((resolve, reject) =>
    Image.getSize(uri, (width, height) => resolve({ width, height }), reject),
  );

type Job = { uri: string; target: ProofTarget; finish: (uri: string) => void };

/**
 * Scales photos down, one after another: draws each of them off screen and takes a picture of that. Shows nothing
 * itself, but must be on every screen that calls `downscaleProof`.
 */
export function ProofDownscaleHost() {
  const [job, setJob] = useState<Job | null>(null);
  const view = useRef<View>(null);
  const captured = useRef<Job>(null);

  useEffect(() => {
    const draw = (uri: string, target: ProofTarget) =>
      new Promise<string>((resolve) => {
        const finish = (result: string) => {
          clearTimeout(timer);
          setJob((current) => (current === next ? null : current));
          resolve(result);
        };
        const next: Job = { uri, target, finish };
        const timer = setTimeout(() => finish(uri), GIVE_UP_AFTER);
        setJob(next);
      });
    let last: Promise<unknown> = Promise.resolve();
    return serveDownscaling((uri, picked) => {
      const result = last.then(async () => {
        const { width, height } = await sizeOf(uri).catch(() => picked);
        const target = computeProofTarget(width, height, PixelRatio.get());
        return target ? draw(uri, target) : uri;
      });
      last = result.catch(() => {});
      return result;
    });
  }, []);

  if (!job) return null;

  const { uri, finish } = job;
  const capture = async () => {
    // Some systems report a load more than once.
    if (captured.current === job) return;
    captured.current = job;
    await new Promise((done) => setTimeout(done, DRAWN_AFTER));
    finish((await captureView(view, PROOF_JPEG_QUALITY).catch(() => '')) || uri);
  };
  const size = { width: job.target.width, height: job.target.height };
  return (
    <View
      ref={view}
      collapsable={false}
      pointerEvents="none"
      aria-hidden
      importantForAccessibility="no-hide-descendants"
      style={[styles.offScreen, size]}
    >
      <Image
        source={{ uri }}
        resizeMode="stretch"
        fadeDuration={0}
        style={size}
        onLoad={() => void capture()}
        onError={() => finish(uri)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  offScreen: { position: 'absolute', left: -20_000, top: 0, backgroundColor: 'white' },
});
