/*
 * Sets the first password of a signed-in user, or replaces the current one. Both routes make their
 * own check of the existing password and then call `setPassword`, which compares the e-mail
 * address, tests the new password and saves it. `setPassword` doesn't ask for the current
 * password, so a new caller has to do that first.
 */
import { isPasswordCorrect, isStrongPassword } from '../../passwords.ts';
import { refuseLogin } from '../../refusals.ts';
import type { PatientCall, Service } from '../../routers.ts';
import { checkSecret, savePassword, weakPassword } from './emailLogin.ts';

function setPassword(call: PatientCall, password: unknown) {
  const { account, sessionId, body, translate } = call;
  if (body.email !== account.email) {
    throw refuseLogin(
      { en: 'This is not your e-mail address.', ar: 'هذا ليس بريدك الإلكتروني.' },
      'AUTH-USR-0008',
    );
  }
  if (!isStrongPassword(password) || password !== body.confirmPassword) throw weakPassword();
  // Passing `sessionId` keeps the user signed in here while the other sessions end.
  savePassword(call, account, password, sessionId);
  return { body: { message: translate({ en: 'Your password has been saved.', ar: 'تم حفظ كلمة المرور.' }) } };
}

/** Sets or changes the password of a signed-in user. */
export const passwordSettings: Service = ({ patients }, endpoints) => {
  patients.post(endpoints.BASE_URL + endpoints.AUTH_CREATE_EMAIL_PASSWORD, call => {
    // Without this check, the route would replace an existing password without asking for it.
    if (call.account.passwordHash) {
      throw refuseLogin(
        { en: 'You have a password already.', ar: 'لديك كلمة مرور بالفعل.' },
        'AUTH-USR-0012',
      );
    }
    return setPassword(call, call.body.password);
  });

  patients.post(endpoints.BASE_URL + endpoints.AUTH_UPDATE_EMAIL_PASSWORD, call => {
    const { account, body } = call;
    // The name is the same as at sign-in, so wrong tries in both places add up to one lock. During
    // a lock `checkSecret` throws its own refusal, and the one below isn't reached.
    if (
      !checkSecret(call, `password ${account.id}`, () =>
        isPasswordCorrect(body.currentPassword, account.passwordHash),
      )
    ) {
      throw refuseLogin(
        { en: 'The current password is wrong.', ar: 'كلمة المرور الحالية غير صحيحة.' },
        'AUTH-USR-0005',
      );
    }
    return setPassword(call, body.newPassword);
  });
};
