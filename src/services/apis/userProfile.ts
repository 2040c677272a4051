import type { RestaurantConfiguration } from '@/utils/transform/transformRestaurant';

export type ProfileRole = { id: number; title: string; responsible_department?: number };

export type ProfileRestaurant = {
  id: number;
  name: string;
  address?: string | null;
  configuration?: RestaurantConfiguration | null;
};

/** A staff member as the profile request returns them. Fields that aren't named here are kept, too. */
export type UserProfile = {
  id: number | string;
  name?: string;
  full_name?: string;
  avatar?: string | null;
  phoneNumber?: string | null;
  need_to_checkin?: boolean | null;
  needToCheckIn?: boolean | null;
  roleList?: ProfileRole[] | null;
  restaurantList?: ProfileRestaurant[] | null;
  permission?: unknown;
};

/** The staff member found by the phone check, with the phone as typed. */
export type CheckStaffInfo = { name?: string | null; phone: string };

export type SessionUser = UserProfile & { phone?: string };

export const toSessionUser = (profile: UserProfile, checkStaff: CheckStaffInfo | null): SessionUser => ({
  ...profile,
  phone: profile.phoneNumber || checkStaff?.phone,
  // Older answers only have `needToCheckIn`.
  needToCheckIn: 'need_to_checkin' in profile ? profile.need_to_checkin : profile.needToCheckIn,
});
