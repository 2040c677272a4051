/*
 * Draws the card of one expected arrival and the hints that go with it before the confirmation.
 * `PersonCard` supplies the frame with name, code and planned day and leaves the lower part to its
 * children, while `BeforeArrival` takes the same person plus the chosen arrival day. Neither keeps
 * state, and the decisions about dates and documents come from `arrivalRules`.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { HrmAvatarInitials, HrmIcon, PressableView, Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { TONE_TEXT } from '@/theme/hrmTones';
import { joinWithDots } from '@/utils/joinWithDots';
import { formatVnDate } from '@/utils/vietnamTime';
import type { ExpectedArrival } from '../employeesApi';
import { describeMissingDocument, isArrivalOffEffectiveDate } from './arrivalRules';

type Props = {
  person: ExpectedArrival;
  /** Takes the person out of the group. */
  onRemove?: () => void;
  children: ReactNode;
};

/**
 * Without a `joinDate` the second line shows just the code, and `formatVnDate` isn't called. The
 * remove button exists only if `onRemove` is passed, so a caller whose group must not shrink
 * leaves it out.
 */
export const PersonCard = ({ person, onRemove, children }: Props) => {
  const { employeeCode, fullName, joinDate } = person;
  return (
    <View testID={`ConfirmArrivalSheet#person-${employeeCode}`} style={styles.card}>
      <View style={styles.head}>
        <HrmAvatarInitials name={fullName} size={36} />
        <View style={hrmLayout.texts}>
          <Text weight="semibold" size={14} numberOfLines={2}>
            {fullName}
          </Text>
          <Text size={12} color="on-surface-variant">
            {joinWithDots(employeeCode, joinDate && `Dự kiến ${formatVnDate(joinDate)}`)}
          </Text>
        </View>
        {onRemove && (
          <PressableView
            testID={`ConfirmArrivalSheet#remove-${employeeCode}`}
            accessibilityLabel={`Bỏ ${fullName} khỏi nhóm`}
            onPress={onRemove}
            style={styles.remove}
          >
            <HrmIcon name="close-circle-outline" size={22} />
          </PressableView>
        )}
      </View>
      {children}
    </View>
  );
};

/** Hints before the confirmation, such as missing documents. None of them prevents it. */
export const BeforeArrival = ({ person, day }: { person: ExpectedArrival; day: string }) => (
  <>
    <MissingDocuments item={person} />
    {isArrivalOffEffectiveDate(person, day) && (
      <Text size={12} color="on-surface-variant">
        {`Ngày đến khác ngày hiệu lực ${formatVnDate(person.joinDate)}: ngày hiệu lực giữ nguyên, bộ phận nhân sự được báo.`}
      </Text>
    )}
  </>
);

/**
 * An absent or null list counts as empty, and then nothing is drawn, not even the heading.
 */
function MissingDocuments({ item: { employeeCode, missingDocuments } }: { item: ExpectedArrival }) {
  const documents = missingDocuments ?? [];
  if (!documents.length) return null;
  return (
    <View testID={`ConfirmArrivalSheet#missing-${employeeCode}`} style={styles.missing}>
      <Text weight="semibold" size={12} color={TONE_TEXT.warning}>
        Giấy tờ còn thiếu
      </Text>
      {documents.map((document, index) => {
        // This is an empty string if neither the person in charge nor the due date is known. The
        // `!!` below turns it into `false`, because React Native doesn't accept a string directly
        // inside a View.
        const more = describeMissingDocument(document);
        // A document has no id, and its type doesn't rule out two with the same name, so the
        // position serves as the key. The rows hold no state that a changed order could mix up.
        return (
          <View key={index} style={styles.document}>
            <Text size={13}>•</Text>
            <View style={hrmLayout.texts}>
              <Text size={13} numberOfLines={2}>
                {document.name}
              </Text>
              {!!more && (
                <Text size={12} color="on-surface-variant">
                  {more}
                </Text>
              )}
            </View>
          </View>
        );
      })}
      <Text size={12} color="on-surface-variant">
        Chỉ để biết — không chặn xác nhận, không cần ghi lý do.
      </Text>
    </View>
  );
}

/**
 * The remove button is 48 wide and high for the finger, but its margin of -6 on each side leaves
 * it 48 - 12 = 36 in the layout. That equals the avatar's size, so the button doesn't make the
 * head row taller.
 */
const styles = StyleSheet.create({
  card: { ...hrmLayout.outlinedCard, gap: 8 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  remove: { width: 48, height: 48, margin: -6, alignItems: 'center', justifyContent: 'center' },
  missing: { gap: 4 },
  document: { flexDirection: 'row', gap: 6 },
});
