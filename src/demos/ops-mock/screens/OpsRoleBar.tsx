/*
 * Shows who is using the demo, in which shift and with which roles, and unfolds into a panel that
 * changes these conditions. The bar reads the data and the roles through hooks and keeps only
 * whether it is open. The panel calls actions of the store, and the changed data comes back
 * through the same hooks, so nothing is passed between the two components.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Button, Card, Chip, Icon, Switch } from '@/components/design';
import { Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { OPS_ROLE_LABEL, type OpsRole, opsWhen, personName, useOpsData, useOpsMockStore, useOpsRoles } from '..';
import { OC, OPS_TEXT } from '../components';
import { seedName } from '../seed/seedPeople';

/**
 * Sets which chips the panel offers, and their order. The type does not check that the list is
 * complete, so a new role needs an entry here before it can be switched on.
 */
const ROLES: readonly OpsRole[] = ['thuc-hien', 'giao-viec', 'nghiem-thu', 'quyen-huy', 'khoi-tao-bo'];
/**
 * Used both for the action and for the name on its button, so the button names the person it
 * removes.
 */
const LEAVER = 'NV-02';

/** Chooses the roles that the person plays in the demo, and changes the shift: closes it, for example. */
export function OpsRoleBar() {
  // Lost when the bar unmounts, which then starts closed again. It also decides whether the list
  // of roles is cut to one line or shown in full.
  const [isOpen, setIsOpen] = useState(false);
  const data = useOpsData();
  // The labels are joined with dots in the summary. With no roles the join gives an empty string,
  // and `||` puts the fallback text in its place.
  const roles = useOpsRoles();
  // Both times are formatted against the start of the shift, so the end is shown relative to the
  // same moment as the start.
  const { name, startIso, endIso } = data.shift;
  return (
    <Card padding="none" radius="md" variant="outlined" style={styles.card}>
      <Pressable
        testID="OpsRoleBar#toggle"
        accessibilityRole="button"
        aria-expanded={isOpen}
        onPress={() => setIsOpen(!isOpen)}
        style={({ pressed }) => [styles.summary, pressed && hrmLayout.pressed]}
      >
        <View style={styles.icon}>
          <Icon name="solar:settings-bold-duotone" size={20} color={OC.primary.dark} />
        </View>
        <View style={hrmLayout.fill}>
          <Text size={11} color={OC.grey.g600}>
            Thanh vai demo
          </Text>
          <Text weight="bold" {...OPS_TEXT.small} color={OC.text.primary}>
            {`${personName(data, data.currentUserId)} · ${name} ${opsWhen(startIso, startIso)}–${opsWhen(endIso, startIso)}`}
          </Text>
          <Text size={12} narrowSize={11} color={OC.grey.g600} numberOfLines={isOpen ? undefined : 1}>
            {roles.map((role) => OPS_ROLE_LABEL[role]).join(' · ') || 'Không giữ vai nào'}
          </Text>
        </View>
        <Icon name={`solar:alt-arrow-${isOpen ? 'left' : 'right'}-bold-duotone`} size={18} color={OC.grey.g500} />
      </Pressable>
      {isOpen && <Panel />}
    </Card>
  );
}

/**
 * Mounted only while the bar is open, so its hooks do not run while it is closed.
 */
function Panel() {
  const { shift, shiftClosed } = useOpsData();
  const roles = useOpsRoles();
  // Reads the actions without subscribing to the store. That is enough for functions that are
  // merely called; the values on display come from the two hooks above, which render the panel
  // again when they change.
  const { toggleRole, toggleDutyManager, dropPersonFromShift, closeShift, resetDemo } = useOpsMockStore.getState();
  // The switch shows the opposite of the field: `hasDutyManager` true means off, and on means that
  // the shift has no duty manager. A chip is selected if its role is among `roles`, and a press
  // toggles that role alone, so several can be held at once. Closing the shift is disabled once
  // `shiftClosed` is true, while the reset stays available.
  return (
    <View style={styles.panel}>
      <Text {...OPS_TEXT.small} color={OC.grey.g700}>
        Chọn vai đang giữ — quyết định tab và nút nào lộ. Một người giữ được nhiều vai.
      </Text>
      <View style={styles.chips}>
        {ROLES.map((role) => (
          <Chip
            key={role}
            label={OPS_ROLE_LABEL[role]}
            color="primary"
            selected={roles.includes(role)}
            onPress={() => toggleRole(role)}
          />
        ))}
      </View>
      <View style={hrmLayout.row}>
        <View style={hrmLayout.fill}>
          <Text weight="semibold" {...OPS_TEXT.title} color={OC.text.primary}>
            Ca không có quản lý trực
          </Text>
          <Text {...OPS_TEXT.small} color={OC.grey.g600}>
            Bật để xem hàng chờ nghiệm thu đẩy lên cấp kế tiếp.
          </Text>
        </View>
        <Switch
          testID="OpsRoleBar#dutyManager"
          accessibilityLabel="Ca không có quản lý trực"
          value={!shift.hasDutyManager}
          onValueChange={toggleDutyManager}
        />
      </View>
      <Button
        testID="OpsRoleBar#dropPerson"
        fullWidth
        variant="soft"
        color="error"
        startIcon={<Icon name="solar:user-bold-duotone" size={18} color={OC.error.dark} />}
        onPress={() => dropPersonFromShift(LEAVER)}
      >
        {`Rút ${seedName(LEAVER)} khỏi ca`}
      </Button>
      <View style={styles.pair}>
        <View style={hrmLayout.fill}>
          <Button
            testID="OpsRoleBar#closeShift"
            fullWidth
            variant="soft"
            color="warning"
            disabled={shiftClosed}
            startIcon={<Icon name="solar:flashlight-bold-duotone" size={18} color={OC.warning.dark} />}
            onPress={closeShift}
          >
            {shiftClosed ? 'Ca đã kết' : 'Kết ca'}
          </Button>
        </View>
        <View style={hrmLayout.fill}>
          <Button
            testID="OpsRoleBar#reset"
            fullWidth
            variant="outlined"
            color="info"
            startIcon={<Icon name="solar:refresh-bold-duotone" size={18} color={OC.info.main} />}
            onPress={resetDemo}
          >
            Đặt lại demo
          </Button>
        </View>
      </View>
      <Text size={12} narrowSize={11} color={OC.grey.g600}>
        Kết ca sẽ khép việc đã xong và xếp chỗ việc còn dở trên dữ liệu đang có — xem kết quả ở Sổ kết ca.
      </Text>
    </View>
  );
}

/**
 * In `icon`, the size and colours come after the spread of `hrmLayout.center`, so they win over it
 * where both set a property.
 */
const styles = StyleSheet.create({
  card: { marginHorizontal: 16, marginVertical: 8 },
  summary: { flexDirection: 'row', alignItems: 'center', gap: 10, paddingHorizontal: 12, paddingVertical: 8 },
  icon: { ...hrmLayout.center, width: 36, height: 36, borderRadius: 10, backgroundColor: OC.primary.lighter },
  panel: { gap: 12, padding: 12, borderTopWidth: 1, borderTopColor: OC.divider },
  chips: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 8, rowGap: 16, paddingVertical: 4 },
  pair: { flexDirection: 'row', gap: 8 },
});
