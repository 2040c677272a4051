/*
 * Shows the instructions for a step: a text, then pictures, then videos, files and other links.
 * Pictures are displayed in place, while the other three are link rows that hand their url to
 * openLink. It keeps no state, and a list left out of the guide adds nothing to the layout.
 */
import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/hrm';
import { openLink } from '@/platform/openLink';
import type { OpsGuide, OpsGuideLink } from '../..';
import { OC, OPS_TEXT, OpsLink } from '../../components';

const { domain } = OC;

/** How a step is done. */
export function StepGuide({ guide: { text, images = [], videos = [], files = [], links = [] } }: { guide: OpsGuide }) {
  // Shared by videos, files and links, which differ in icon, colour and the box around them. It
  // sets no key, so each caller puts the key on its own wrapping View.
  const linkTo = ({ label, url }: OpsGuideLink, icon: string, color: string) => (
    <OpsLink icon={icon} color={color} onPress={() => openLink(url)}>
      {label}
    </OpsLink>
  );
  // The uri or url serves as the key, so an address must not occur twice within one list: React
  // needs keys that are unique among siblings.
  return (
    <View style={styles.column}>
      <Text weight="bold" {...OPS_TEXT.small} color={OC.text.primary}>
        Cách làm
      </Text>
      <Text {...OPS_TEXT.small} color={OC.grey.g700}>
        {text}
      </Text>
      {images.map((uri) => (
        <Image key={uri} accessibilityLabel="Hình hướng dẫn" source={uri} contentFit="cover" style={styles.picture} />
      ))}
      {videos.map((video) => (
        <View key={video.url} style={[styles.box, { backgroundColor: domain.leaveBg }]}>
          {linkTo(video, 'solar:eye-bold-duotone', domain.leave)}
        </View>
      ))}
      {files.map((file) => (
        <View key={file.url} style={styles.box}>
          {linkTo(file, 'solar:document-bold-duotone', OC.grey.g700)}
        </View>
      ))}
      {links.map((link) => (
        <View key={link.url}>{linkTo(link, 'solar:paperclip-bold-duotone', OC.info.main)}</View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: 8 },
  picture: { height: 144, borderRadius: 12, backgroundColor: OC.grey.g200 },
  box: { paddingHorizontal: 12, borderRadius: 12, backgroundColor: OC.grey.g200 },
});
