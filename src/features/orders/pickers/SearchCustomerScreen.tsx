/*
 * Searches customers by phone number and hands the chosen one back as `pendingCustomer`.
 * `useCustomerSearch` owns the text, the delay before a search and the results; this screen turns
 * its flags into what is shown. With an empty list it offers the walk-in customer before the first
 * answer, and a new account once an answer has found nobody. Creating an account happens on
 * another route, which receives the typed text as the phone number.
 */
import { router, useLocalSearchParams } from 'expo-router';
import { ScrollView, StyleSheet, View } from 'react-native';
import { CButton } from '@/components/CButton';
import { CText } from '@/components/CText';
import { KeyboardArea } from '@/components/KeyboardArea';
import { Header } from '@/components/layout/Header';
import { Page } from '@/components/layout/Page';
import SearchBar from '@/components/widgets/SearchBar';
import SimpleSelectableItem from '@/components/widgets/SimpleSelectableItem';
import { R } from '@/theme/R';
import { WALK_IN_NAME } from '@/utils/transform/transformCustomer';
import { useHandBack } from '../choices/useHandBack';
import { useCustomerSearch } from './useCustomerSearch';

const { colors, values } = R;

/** Sets an order's customer: an existing one, the walk-in customer, or one whose account is created now. */
export function SearchCustomerScreen() {
  // The route is passed on to the create screen. Without the parameter it is this search screen's
  // own route.
  const { previousRoute = '/(screens)/search-customer' } = useLocalSearchParams<{ previousRoute?: string }>();
  // `hasSearched` stays true after the first answer, while `isAnswered` turns false when the text
  // moves on. After an empty answer for "0901", typing "09012" hides the offer to create a
  // customer until the new search is answered, so an account isn't offered for a number nobody has
  // looked up.
  const { text, customers, hasSearched, isAnswered, hasFailed, retry, type } = useCustomerSearch();
  const handBack = useHandBack();
  const create = () => router.push({ pathname: '/(screens)/create-customer', params: { previousRoute, phone: text } });

  // A failure is shown above the list and doesn't replace it, since earlier results stay usable.
  // If the very first search fails, the walk-in offer remains below the message. If a later one
  // fails with an empty list, neither offer is shown, because it is unknown whether the customer
  // exists.
  return (
    <Page>
      <Header title="Khách hàng" centerTitle={false} isWhite />
      <SearchBar
        selectTextOnFocus
        placeholder="Nhập số điện thoại..."
        keyboardType="phone-pad"
        value={text}
        onChangeText={type}
        size={17}
        containerStyle={styles.search}
      />
      {hasFailed && (
        <View accessibilityRole="alert" style={styles.failure}>
          <CText size="small" style={styles.failureText}>
            Chưa tìm được khách hàng. Kiểm tra kết nối mạng rồi thử lại.
          </CText>
          <CButton size="small" variant="outline" title="Thử lại" onPress={retry} />
        </View>
      )}
      <KeyboardArea>
        <ScrollView keyboardShouldPersistTaps="handled">
          {customers.map(({ id, name = '', phone }, index) => (
            <SimpleSelectableItem
              key={id ?? index}
              title={name}
              subtitle={phone ?? undefined}
              odd={index % 2 === 1}
              onSelect={() => handBack({ pendingCustomer: { id, name, ...(phone && { phone }) } })}
            />
          ))}
          {customers.length === 0 &&
            (hasSearched ? (
              isAnswered && (
                <Prompt
                  text={'Khách hàng chưa có tài khoản trên hệ thống.\n Chọn vào nút bên dưới để tạo khách hàng'}
                  button={`Tạo khách hàng ${text} +`}
                  onPress={create}
                />
              )
            ) : (
              <Prompt
                text="Nếu khách hàng không muốn cung cấp thông tin, chọn Khách lẻ."
                button={WALK_IN_NAME}
                onPress={() => handBack({ pendingCustomer: { id: null, name: WALK_IN_NAME } })}
              />
            ))}
        </ScrollView>
      </KeyboardArea>
    </Page>
  );
}

const Prompt = ({ text, button, onPress }: { text: string; button: string; onPress: () => void }) => (
  <View style={styles.prompt}>
    <CText size="small" lineHeight="medium" color={colors.gray()} style={styles.centred}>
      {text}
    </CText>
    <CButton variant="outline" title={button} onPress={onPress} />
  </View>
);

const styles = StyleSheet.create({
  search: { padding: values.padding },
  failure: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: values.paddingSmall,
    paddingHorizontal: values.padding,
    paddingBottom: values.paddingSmall,
  },
  failureText: { flex: 1 },
  prompt: { gap: values.paddingSmall, padding: values.padding },
  centred: { textAlign: 'center' },
});
