/*
 * Renders a platform text with the app's look. An outer text gets default weight, colour and line
 * height; a nested one learns through InsideText that it is nested and leaves these unset, so the
 * platform passes on the outer look.
 */
import { createContext, type ReactNode, type Ref, use } from 'react';
import { Text as PlatformText, type TextProps } from 'react-native';
import { roomForMarks } from '@/components/CText';
import { type TextLook, useTextLook } from './useTextLook';

type Props = TextProps & TextLook & { ref?: Ref<PlatformText> };

/** A text within a text inherits what it doesn't set itself. */
const InsideText = createContext(false);

export function Text({ size, narrowSize, weight, color, style, maxFontSizeMultiplier, children, ...rest }: Props) {
  const inside = use(InsideText);
  const look = useTextLook({
    size,
    narrowSize,
    weight: weight ?? (inside ? undefined : 'regular'),
    color: color ?? (inside ? undefined : 'on-surface'),
    style,
    maxFontSizeMultiplier,
  });
  // Without a known size, 14 gives a line height of 20, rounded from 19.6.
  const { fontSize = 14 } = look;
  // With a smaller line height, the diacritics of "Ễ" would reach into the line above.
  const { lineHeight = Math.round(fontSize * 1.4) } = look.style;
  const box = !inside && [{ lineHeight }, roomForMarks(fontSize, rest.numberOfLines, { ...look.style, lineHeight })];
  return (
    <PlatformText {...rest} maxFontSizeMultiplier={look.maxFontSizeMultiplier} style={[look.style, box]}>
      {holdsElements(children) ? <InsideText value>{children}</InsideText> : children}
    </PlatformText>
  );
}

/**
 * Plain strings and numbers need no context. A deeper array is itself an object, so flattening one
 * level is enough.
 */
const holdsElements = (children: ReactNode) =>
  [children].flat().some((child) => typeof child === 'object' && child !== null);
