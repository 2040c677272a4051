/*
 * Offers a fixed list of genders in a bottom sheet laid over the screen. A press hands the chosen
 * entry to the caller first and closes the sheet shortly after through its ref. The sheet then
 * calls `onClose`, where the caller takes it down.
 */
import { type RefObject, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { CommonBottomSheet, type CommonBottomSheetRef } from '@/components/CommonBottomSheet';
import { ChoiceRow } from '@/components/ChoiceRow';
import ItemSeparatorComponent from '@/components/widgets/ItemSeparatorComponent';

export type Gender = { id: number; name: string };

const GENDERS: Gender[] = [
  { id: 1, name: 'Nam' },
  { id: 2, name: 'Nữ' },
  { id: 3, name: 'Khác' },
];

/**
 * With null or undefined, no row is marked, because the ids are 1 to 3.
 */
type Choice = { selectedGenderId?: number | null; onSelectGender: (gender: Gender) => void };

function GenderPickerContent({
  sheetRef,
  selectedGenderId,
  onSelectGender,
}: Choice & { sheetRef: RefObject<CommonBottomSheetRef | null> }) {
  return GENDERS.map((gender, index) => (
    <View key={gender.id}>
      {index > 0 && <ItemSeparatorComponent />}
      <ChoiceRow
        label={gender.name}
        selected={gender.id === selectedGenderId}
        onPress={() => {
          onSelectGender(gender);
          // The ref is read when the timer fires, so if the sheet is gone by then, nothing
          // happens.
          setTimeout(() => sheetRef.current?.close(), 50);
        }}
      />
    </View>
  ));
}

type Props = Choice & { visible: boolean; onClose: () => void };

/** Covers the screen that renders it. That screen stores the choice, and sets `visible` to false in `onClose`. */
export function GenderPickerModal({ visible, onClose, ...choice }: Props) {
  // The hook stays above the early return, since React needs the same hooks in each render.
  const sheet = useRef<CommonBottomSheetRef>(null);
  if (!visible) return null;
  return (
    <View style={styles.cover}>
      <CommonBottomSheet ref={sheet} title="Chọn giới tính" fitContent onClose={onClose}>
        <GenderPickerContent sheetRef={sheet} {...choice} />
      </CommonBottomSheet>
    </View>
  );
}

const styles = StyleSheet.create({ cover: { ...StyleSheet.absoluteFill, zIndex: 1 } });
