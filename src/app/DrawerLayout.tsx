import { Drawer } from 'expo-router/drawer';
import { CIcon } from '@/components/CIcon';
import { R } from '@/theme/R';
import { PATH } from '@/utils/routePaths';
import { createTranslator } from '@/utils/translations';

const t = createTranslator('common');
const { icTabMenu, icTabMenuSelected, icTabAccount, icTabAccountSelected } = R.images;
const items = [
  { name: PATH.PREPARATION.TAB, label: 'tab_food', icon: icTabMenu, selected: icTabMenuSelected },
  { name: PATH.ACCOUNT.TAB, label: 'tab_account', icon: icTabAccount, selected: icTabAccountSelected },
];

/** The layout for kitchen staff: a drawer at the right edge leads to the queue and to the account. */
export function DrawerLayout() {
  return (
    <Drawer
      screenOptions={{
        headerShown: false,
        drawerPosition: 'right',
        // Light even if the phone is in dark mode, like the rest of the app.
        drawerStyle: { backgroundColor: R.colors.white() },
        drawerActiveTintColor: R.colors.primary,
        drawerInactiveTintColor: R.colors.slate800,
        drawerItemStyle: { minHeight: 56, justifyContent: 'center' },
        drawerLabelStyle: { fontFamily: R.fonts.medium, fontSize: 18, lineHeight: 26 },
      }}
    >
      {items.map(({ name, label, icon, selected }) => (
        <Drawer.Screen
          key={name}
          name={name}
          options={{
            drawerLabel: t(label),
            drawerIcon: ({ focused, color }) => (
              <CIcon source={focused ? selected : icon} size={24} tintColor={color as string} />
            ),
          }}
        />
      ))}
    </Drawer>
  );
}
