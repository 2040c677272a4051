/*
 * Shows a written note read-only: the author with an avatar and perhaps a badge, then the labelled
 * texts, then a small footer. The caller supplies finished texts and colours, so nothing is looked
 * up or formatted here.
 */
import { View } from 'react-native';
import { Avatar } from '@/components/design';
import { Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { RecruitCard } from './RecruitCard';
import { RC } from './recruitLook';
import { RecruitPill } from './RecruitPill';

type Props = {
  author: string;
  /**
   * Left out, the author's name takes the full width beside the avatar.
   */
  badge?: { label: string; color: string; background: string };
  /** Those without a text are left out. */
  rows: readonly (readonly [label: string, text: string | null | undefined])[];
  /**
   * Drawn even when all rows are left out, so a card has at least its author line and footer.
   * Labels in `rows` serve as React keys and must differ from each other.
   */
  footer: string;
};

/** Another interviewer's note on an interview. */
export const NoteCard = ({ author, badge, rows, footer }: Props) => (
  <RecruitCard>
    <View style={hrmLayout.row}>
      <Avatar size="sm" name={author} />
      <Text weight="bold" size={14} color={RC.text.primary} numberOfLines={2} style={hrmLayout.fill}>
        {author}
      </Text>
      {badge && (
        <RecruitPill color={badge.color} background={badge.background}>
          {badge.label}
        </RecruitPill>
      )}
    </View>
    {rows.map(
      ([label, text]) =>
        !!text && (
          <Text key={label} size={13} color={RC.text.primary}>
            <Text weight="semibold">{label}: </Text>
            {text}
          </Text>
        ),
    )}
    <Text size={12} narrowSize={11} color={RC.grey.g600}>
      {footer}
    </Text>
  </RecruitCard>
);
