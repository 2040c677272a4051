/*
 * Lists the attachments of an instruction and opens the one that is tapped. Images appear as
 * pictures and open in the photo viewer; other types appear as a row with an icon and open in the
 * document viewer. Each viewer has its own state here, shared by the whole list, so one viewer of
 * each kind is enough.
 */
import { useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { Icon } from '@/components/design';
import { PhotoViewer, PressableView, StoredPhoto } from '@/components/hrm';
import { NC, Text } from '@/components/vask';
import { hrmLayout } from '@/theme/hrmLayout';
import type { VaskInstructionAttachment } from '@/utils/vask/taskRecords';
import { DocumentViewer } from './DocumentViewer';

/**
 * With || an empty name falls back to the address as well; ?? would leave the row without text.
 */
const nameOf = ({ name, url }: VaskInstructionAttachment) => name || url;

/**
 * The background does more than colour the row: without one, as for links, the row also loses its
 * padding and its text turns blue.
 */
const LOOKS: Record<string, { icon: string; background?: string }> = {
  link: { icon: 'solar:paperclip-bold-duotone' },
  video: { icon: 'solar:videocamera-record-bold-duotone', background: NC.domain.leaveBg },
};
/**
 * Used for each type that is neither an image nor in LOOKS, so an unknown type still gives a row
 * that can be opened.
 */
const DOCUMENT = { icon: 'solar:document-bold-duotone', background: NC.grey.g200 };

/** Photos, videos and documents that show how a checklist item is done. */
export function InstructionAttachments({ attachments }: { attachments: readonly VaskInstructionAttachment[] }) {
  // Null keeps the photo viewer closed.
  const [photo, setPhoto] = useState<string | null>(null);
  // Holds the whole attachment, because the document viewer needs both address and title.
  const [opened, setOpened] = useState<VaskInstructionAttachment>();
  const closePhoto = () => setPhoto(null);
  return (
    <>
      {attachments.map((attachment, index) => {
        const { type, url } = attachment;
        // Also the React key. Built from the position, it stays unique when two attachments share
        // an address.
        const testID = `instruction-attachment-${index}`;
        if (type === 'image')
          return (
            <Pressable
              key={testID}
              testID={testID}
              accessibilityRole="imagebutton"
              accessibilityLabel={nameOf(attachment)}
              onPress={() => setPhoto(url)}
            >
              <StoredPhoto source={url} contentFit="cover" style={styles.picture} />
            </Pressable>
          );
        // hasOwn keeps inherited names out: for a type "constructor", LOOKS[type] alone would find
        // Object's function, which has no icon.
        const { icon, background } = (Object.hasOwn(LOOKS, type) && LOOKS[type]) || DOCUMENT;
        return (
          <PressableView
            key={testID}
            testID={testID}
            onPress={() => setOpened(attachment)}
            style={[styles.row, !!background && styles.tinted, { backgroundColor: background }]}
            pressedStyle={hrmLayout.pressed}
          >
            <Icon name={icon} size={18} color={background ? NC.grey.g700 : NC.info.main} />
            <Text
              weight="medium"
              size={13}
              color={background ? NC.text.primary : NC.info.main}
              numberOfLines={2}
              style={hrmLayout.fill}
            >
              {nameOf(attachment)}
            </Text>
          </PressableView>
        );
      })}
      <PhotoViewer uri={photo} onClose={closePhoto} onError={closePhoto} />
      {opened && <DocumentViewer address={opened.url} title={nameOf(opened)} onClose={() => setOpened(undefined)} />}
    </>
  );
}

/**
 * Rows are at least 48 high, so even a one-line name is easy to hit.
 */
const styles = StyleSheet.create({
  picture: { width: '100%', height: 144, borderRadius: 12, backgroundColor: NC.grey.g200 },
  row: { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 8 },
  tinted: { paddingHorizontal: 12, paddingVertical: 8, borderRadius: 12 },
});
