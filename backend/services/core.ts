/*
 * Signs staff in and out, resets forgotten passwords by a one-time code, and serves the profile
 * and the push registrations. People are found by phone number, and signing in issues the token by
 * which `me` and `caller` later recognise them. A reset takes two calls: `sendOTP` stores a code
 * under the phone's digits, and `forgotPassword` uses it up. Codes and devices are kept in shared
 * maps, which the test routes at the end read.
 */
import { randomInt } from 'node:crypto';
import type { Context, Hono } from 'hono';
import { ok, refuse } from '../answers';
import { held } from '../held';
import { isAtWork } from '../data/hrmShifts';
import { people } from '../data/people';
import { caller, issueToken, me } from '../session';

type Code = { code: string; expires: number; triesLeft: number };
type Device = { device_id: string; device_name: string; device_token: string; platform: number; userId: number };

const codes = held(() => new Map<string, Code>());
/** By device id: a device gets the pushes of the person who registered it last. */
export const devices = held(() => new Map<string, Device>());

/**
 * Removes whitespace only: "090 123 4567" becomes "0901234567", while dashes and a plus sign stay.
 * Codes are stored and looked up by this form, so both sides must use it.
 */
const digits = (phone: unknown) => (typeof phone === 'string' ? phone.replace(/\s/g, '') : '');
const personWith = (phone: unknown) => people.value.find(({ phoneNumber }) => phoneNumber === digits(phone));
/**
 * Unparsable JSON becomes an empty object, so that each route's own checks answer it.
 */
const body = async (c: Context) => (await c.req.json().catch(() => ({}))) as Record<string, unknown>;
const isText = (value: unknown): value is string => typeof value === 'string' && value !== '';

const unknownPhone = 'Không tìm thấy nhân viên với số điện thoại này';

/** Signing in and out, the password reset, the profile and the devices that take pushes. */
export default function core(app: Hono) {
  app.get('/core/v1/auth/getUserName', (c) => {
    if (!c.req.query('phone')) return refuse(c, 'Vui lòng nhập số điện thoại');
    const person = personWith(c.req.query('phone'));
    return person ? ok(c, { name: person.full_name }) : refuse(c, unknownPhone, 404);
  });

  app.post('/core/v1/auth/signIn', async (c) => {
    const { phone, password, remember } = await body(c);
    if (!isText(phone) || !isText(password) || remember !== 1) return refuse(c, 'Thông tin đăng nhập không hợp lệ');
    const person = personWith(phone);
    // An unknown phone gives undefined here, which can't equal the checked text, so it gets the
    // same answer as a wrong password.
    if (person?.password !== password) return refuse(c, 'Số điện thoại hoặc mật khẩu không đúng', 401);
    return ok(c, { accessToken: issueToken(person) });
  });

  app.post('/core/v1/auth/sendOTP', async (c) => {
    const { phone } = await body(c);
    if (!personWith(phone)) return refuse(c, unknownPhone, 404);
    // The number is below 1,000,000 and padded to six digits: 42 becomes "000042".
    const code = String(randomInt(1_000_000)).padStart(6, '0');
    // A new code replaces the phone's earlier one and restores the five tries.
    codes.value.set(digits(phone), { code, expires: Date.now() + 5 * 60_000, triesLeft: 5 });
    return ok(c, null);
  });

  app.post('/core/v1/auth/forgotPassword', async (c) => {
    const { phone, verifyCode, password, confirmPassword } = await body(c);
    if (![phone, verifyCode, password, confirmPassword].every(isText)) return refuse(c, 'Thông tin không hợp lệ');
    if (password !== confirmPassword) return refuse(c, 'Mật khẩu xác nhận không khớp');
    const person = personWith(phone);
    const sent = codes.value.get(digits(phone));
    // The order matters: the count drops only for a known person with an unexpired code. Five
    // attempts see 5 down to 1 and go on to the comparison; the sixth sees 0 and is refused, even
    // with the right code.
    if (!person || !sent || sent.expires < Date.now() || sent.triesLeft-- <= 0)
      return refuse(c, 'Mã OTP đã hết hạn. Vui lòng lấy mã mới');
    if (sent.code !== verifyCode) return refuse(c, 'Mã OTP không đúng');
    // A code works for one reset only.
    codes.value.delete(digits(phone));
    person.password = password as string;
    return ok(c, null);
  });

  app.post('/core/v1/auth/signOut', async (c) => {
    if (!caller(c)) return refuse(c, 'Phiên đăng nhập không hợp lệ', 401);
    return isText((await body(c)).device_id) ? ok(c, null) : refuse(c, 'Thiếu mã thiết bị');
  });

  app.get('/core/v1/staff/getUserProfile', (c) => {
    // Takes the password and the employee id out of the answer. The reminder to check in is sent
    // only while the person isn't at work.
    const { password: _password, employeeId, need_to_checkin, ...profile } = me(c);
    return ok(c, { ...profile, need_to_checkin: need_to_checkin && !isAtWork(employeeId) });
  });

  app.post('/core/v1/staff/device/:action{create|delete}', async (c) => {
    const { device_id, device_name, device_token, platform } = await body(c);
    if (!isText(device_id) || !isText(device_name) || !isText(device_token) || platform !== 1)
      return refuse(c, 'Thông tin thiết bị không hợp lệ');
    // Only registering needs the signed-in person, so `me` must not be called for a deletion.
    if (c.req.param('action') === 'create')
      devices.value.set(device_id, { device_id, device_name, device_token, platform, userId: me(c).id });
    // Sent without a token, after signing out: only the device token proves that the request means this registration.
    else if (devices.value.get(device_id)?.device_token === device_token) devices.value.delete(device_id);
    // Also the answer when nothing was deleted because the device is unknown or its token differs.
    return ok(c, null);
  });

  // For tests: the code that the person would read on the phone, and the devices registered for pushes.
  app.get('/local/otp/:phone', (c) => {
    // Looked up as given, so the phone must be written without spaces.
    const sent = codes.value.get(c.req.param('phone'));
    return sent ? c.text(sent.code) : c.notFound();
  });
  app.get('/local/devices', (c) => c.json([...devices.value.values()]));
}
