/*
 * Lists the environments in a bottom sheet, stores the chosen one and then leaves the route. A
 * press changes the store and asks the sheet to close; the sheet's onClose then starts a short
 * timer that navigates back. Closing the sheet without a choice takes the same way out.
 */
import { router } from 'expo-router';
import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { CommonBottomSheet, type CommonBottomSheetRef } from '@/components/CommonBottomSheet';
import { ChoiceRow } from '@/components/ChoiceRow';
import type { AppEnv } from '@/services/apis/environment';
import { useEnvStore } from '@/stores/useEnvStore';
import { R } from '@/theme/R';
import { ENVIRONMENTS } from './environments';

type ContentProps = { selectedEnv: AppEnv; onPressItem: (env: AppEnv) => void };

/**
 * The line is drawn above each row except the first, so two environments get one line between
 * them.
 */
const EnvPickerContent = ({ selectedEnv, onPressItem }: ContentProps) =>
  ENVIRONMENTS.map(({ id, name, envType }, index) => (
    <View key={id}>
      {index > 0 && <View style={styles.line} />}
      <ChoiceRow label={name} selected={envType === selectedEnv} onPress={() => onPressItem(envType)} />
    </View>
  ));

/** A sheet over the screen that opened it. */
export function EnvPicker() {
  const sheet = useRef<CommonBottomSheetRef>(null);
  const leaving = useRef<ReturnType<typeof setTimeout>>(undefined);
  const { env, changeEnv } = useEnvStore();
  // Without this, a timer still running after unmount would go back once more, from whatever
  // screen is then open.
  useEffect(() => () => clearTimeout(leaving.current), []);

  const leave = () => {
    // Drops an earlier timer, so that repeated close events lead to one step back rather than
    // several.
    clearTimeout(leaving.current);
    // Whether there is a screen to go back to is asked when the timer fires, not when it is set.
    leaving.current = setTimeout(() => router.canGoBack() && router.back(), 200);
  };
  return (
    <CommonBottomSheet ref={sheet} title="Chọn môi trường" snapPoint={35} showHandle={false} onClose={leave}>
      <EnvPickerContent
        selectedEnv={env}
        onPressItem={(chosen) => {
          // The result isn't awaited, so the sheet starts closing at once.
          void changeEnv(chosen);
          sheet.current?.close();
        }}
      />
    </CommonBottomSheet>
  );
}

const styles = StyleSheet.create({ line: { height: 0.5, backgroundColor: R.colors.darkBlue32 } });
