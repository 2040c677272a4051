import { type ComponentProps, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { VMAuthInput } from '@/components/widgets/VMAuthInput';
import { R } from '@/theme/R';

/** Hidden text that the person can look at: wet fingers miss keys. */
export function PasswordInput(props: ComponentProps<typeof VMAuthInput>) {
  const [isShown, setIsShown] = useState(false);
  return (
    <View>
      <VMAuthInput
        {...props}
        leftIcon={R.images.icLock}
        secureTextEntry={!isShown}
        // In an ordinary field Vietnamese keyboards make "â" of "aa", and learn what is typed.
        keyboardType={isShown ? 'visible-password' : 'default'}
        style={styles.input}
      />
      <CTouchable
        accessibilityRole="button"
        accessibilityLabel={isShown ? 'Ẩn mật khẩu' : 'Hiện mật khẩu'}
        style={styles.toggle}
        onPress={() => setIsShown(!isShown)}
      >
        <CText type="medium" size="small" color={R.colors.secondary}>
          {isShown ? 'Ẩn' : 'Hiện'}
        </CText>
      </CTouchable>
    </View>
  );
}

const styles = StyleSheet.create({
  input: { marginRight: 56 },
  toggle: {
    position: 'absolute',
    right: 0,
    width: 56,
    height: '100%',
    alignItems: 'center',
    justifyContent: 'center',
  },
});
