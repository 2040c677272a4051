/*
 * Puts the attachment field in a titled card and passes `required` to both the pill and the field,
 * so that the two agree.
 */
import { StyleSheet, View } from 'react-native';
import { HrmAttachmentField } from './HrmAttachmentField';
import { HrmSectionCard } from './HrmSectionCard';
import { HrmStatusPill } from './HrmStatusPill';

/**
 * `max` is left out because the card fixes it at 5. `required` is declared again as mandatory, so
 * each form has to decide.
 */
type Props = Omit<Parameters<typeof HrmAttachmentField>[0], 'max' | 'required'> & {
  title: string;
  required: boolean;
};

/** The photos of a form, and a label that says whether they are required. */
export const HrmEvidenceCard = ({ title, required, ...field }: Props) => (
  <HrmSectionCard
    title={title}
    icon="attach"
    right={<HrmStatusPill label={required ? 'Bắt buộc' : 'Tuỳ chọn'} tone={required ? 'danger' : 'neutral'} />}
  >
    <View style={styles.field}>
      <HrmAttachmentField {...field} required={required} max={5} />
    </View>
  </HrmSectionCard>
);

const styles = StyleSheet.create({ field: { padding: 16, paddingTop: 8 } });
