const nothing = { otp: '', newPassword: '' };
let entered = nothing;

/** What the steps of a password reset hand on. Route parameters would reach crash reports and the browser's history. */
export const passwordReset = {
  keep: (more: Partial<typeof nothing>) => void (entered = { ...entered, ...more }),
  read: () => entered,
  forget: () => void (entered = nothing),
};
