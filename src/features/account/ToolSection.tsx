/*
 * Draws a card of tool rows from a fixed list. Each row carries its own action, which opens a page
 * either through goHrm or by pushing a route on the router.
 */
import { router } from 'expo-router';
import { goHrm } from '@/components/layout/navigation';
import { R } from '@/theme/R';
import { PATH } from '@/utils/routePaths';
import { grey, type MenuLook } from './menuLooks';
import { MenuRow } from './MenuRow';
import { Section } from './Section';

/**
 * Gives a row the shared grey look, so that the list below states only the icon, the texts and the
 * action.
 */
const tool = (icon: MenuLook['icon'], label: string, sub: string, onPress: () => void) => ({
  ...grey(icon),
  label,
  sub,
  onPress,
});
/**
 * The labels serve as React keys and must stay unique, whereas icons may repeat. The list is built
 * once at module level, and the section finds its last row by comparing object identity with the
 * final entry.
 */
const tools = [
  tool(
    'clipboard-outline',
    'Công việc vận hành (mockup)',
    'Bộ màn Thực hiện công việc — dữ liệu giả, không gọi API',
    () => goHrm(PATH.OPS_TASKS.HOME),
  ),
  tool(
    'chatbubbles-outline',
    'Phỏng vấn của tôi (mockup)',
    'Tuyển chọn — người phỏng vấn ghi buổi gặp, dữ liệu giả',
    () => goHrm(PATH.HRM_RECRUIT.DEMO),
  ),
  tool('color-palette-outline', 'Prototype HRM (Kelvaro)', 'Xem trước 41 màn port từ prototype (Kelvaro)', () =>
    goHrm(PATH.HRM_PROTO.HUB),
  ),
  tool(R.images.IC_SMARTPHONE, 'Debug Expo Updates', 'Kiểm tra và quản lý bản cập nhật Expo Updates', () =>
    router.push('/(screens)/update-debug'),
  ),
  tool(R.images.IC_SMARTPHONE, 'Bắn cập nhật OTA cho Bếp', 'Ép máy bếp tải bản OTA mới và khởi động lại', () =>
    router.push('/(screens)/push-ota-update'),
  ),
];

/** Development builds only. */
export const ToolSection = () => (
  <Section title="Công cụ">
    {tools.map((row) => (
      <MenuRow key={row.label} {...row} last={row === tools.at(-1)} />
    ))}
  </Section>
);
