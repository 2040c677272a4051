const nothing = { otp: '', newPassword: '' };
let entered = nothing;

/**
 * Passes the code and the new password between the steps of a reset. As route parameters they would get into crash
 * reports and the browser's history.
 */
export const passwordReset = {
  keep: (more: Partial<typeof nothing>) => void (entered = { ...entered, ...more }),
  read: () => entered,
  forget: () => void (entered = nothing),
};
