/*
 * Tests sign-in, sessions, profiles and the developer addresses of the gateway by sending it
 * requests as the app would. Before each test a new gateway is created with a clock that reads
 * `now`, so adding to `now` lets tokens and locks run out without waiting. Most tests begin with
 * `enterCode`, which takes the code from the outbox, and then send its `step` or its token with
 * the requests that follow. Where an answer doesn't show enough, they look into `gateway.state`
 * directly.
 */
import { generateKeyPairSync, sign } from 'node:crypto';
import type { BaseUrls } from '../src/server/network/endpoints/baseUrls';
import { buildEndpoints } from '../src/server/network/endpoints/endpoints';
import { environmentDocument } from '../src/server/network/endpoints/environmentDocument';
import { createGateway } from './gateway';
import { SEED_PASSWORD } from './seed/people';

/**
 * In milliseconds, like `now` and `Date.UTC`.
 */
const MINUTE = 60_000;
const addresses = environmentDocument('http://gateway');
const endpoints = buildEndpoints(addresses.AE!.prod as BaseUrls);
const baseUrl = endpoints.BASE_URL;

let now: number;
let gateway: ReturnType<typeof createGateway>;
beforeEach(() => {
  now = Date.UTC(2026, 0, 15);
  gateway = createGateway({ clock: () => now });
});

async function sendRequest(
  method: string,
  address: string,
  body?: object,
  authorization?: string,
  origin?: string,
) {
  const headers = {
    'content-type': 'application/json',
    ...(authorization && { authorization }),
    ...(origin && { origin }),
  };
  // A full address is used as it is, while one that starts with a slash, like `/dev/reset`, keeps
  // only the origin of `baseUrl`. Tests can thus reach the other market and the developer
  // addresses with the same function.
  const answer = await gateway.fetch(
    new Request(new URL(address, baseUrl), { method, headers, body: body && JSON.stringify(body) }),
  );
  const text = await answer.text();
  // The status comes last, so a field of that name in the answer can't replace the HTTP status. An
  // empty answer gives an object with the status alone.
  return { ...(text && JSON.parse(text)), status: answer.status };
}
const post = (address: string, body: object, token?: string) =>
  sendRequest('POST', baseUrl + address, body, token && `Bearer ${token}`);
const read = (address: string, token: string) =>
  sendRequest('GET', baseUrl + address, undefined, `Bearer ${token}`);

const toPhone = (mobileNumber: string) => ({ countryCode: '+971', mobileNumber });
/**
 * The newest message is at the front of the outbox. Read it before the next request that sends
 * one, or keep it in a variable, as the test with the mistyped address does.
 */
const lastMessage = () => gateway.state.outbox[0]!;

/** Signs in up to the step after the code that was sent to the phone. */
async function enterCode(mobileNumber: string) {
  const phone = toPhone(mobileNumber);
  await post(endpoints.AUTH_SEND_OTP, phone);
  const { body } = await post(endpoints.AUTH_VERIFY_OTP, { ...phone, otpCode: lastMessage().code });
  // The fields of the answer lie beside `step`, which holds the phone and the session of this
  // sign-in. Later requests spread `step` into their bodies to continue the same sign-in.
  return { ...body, step: { ...phone, authSessionId: body.authSessionId } };
}
/**
 * Decodes the middle one of the token's three parts. The signature isn't checked here, since the
 * tests only want to know whom a token names.
 */
const readClaims = (token: string) => JSON.parse(Buffer.from(token.split('.')[1]!, 'base64url').toString());
/**
 * By default the query names the token's own account. A test can pass other claims to ask for a
 * stranger's profiles with its own token. The number must be encoded, because a plain `+` in a
 * query is read as a space.
 */
const profilesOf = (token: string, { sub, mobile_number } = readClaims(token)) =>
  read(`patient-service/Patient?mobile=${encodeURIComponent(mobile_number)}&id=${sub}`, token);

const newUser = {
  firstName: 'Layla',
  lastName: 'Hassan',
  email: 'layla@example.com',
  roles: 'PATIENT',
  gender: 'female',
  nationality: 'JO',
  dob: '1995-06-20',
  emailVerified: false,
  password: 'Sunrise!7',
};

// The last digit of a number decides how its sign-in goes on, and later tests choose their numbers
// accordingly: 0 gives a token at once, 1 leads to the registration, 2 asks for a password and 3
// for a provider. The digits 5 and 8 have a test of their own, because they already fail when the
// code is requested.
test.each([
  ['0', { token: expect.anything() }],
  ['1', { showRegistration: true }],
  ['2', { showRegistration: false, loginOptions: { screenType: 'PASSWORD_ONLY' } }],
  ['3', { showRegistration: false, loginOptions: { screenType: 'SOCIAL_ONLY' } }],
  ['4', { loginOptions: { screenType: 'NO_PASSWORD_NO_SOCIAL', resendPasswordLinkLockTime: '2:00' } }],
  ['7', { token: expect.anything() }],
])('a sign-in with a number that ends in %s', async (digit, expected) => {
  expect(await enterCode(`50765432${digit}`)).toMatchObject({ success: true, ...expected });
});

test('a sign-in with a number that ends in 5 is locked, with 8 it fails', async () => {
  expect((await post(endpoints.AUTH_SEND_OTP, toPhone('507654325'))).body).toEqual({
    success: false,
    otpLockTime: '15:00',
  });
  // The lock keeps its end: a minute later 14:00 remain, so asking again doesn't start the 15
  // minutes anew.
  now += MINUTE;
  expect((await post(endpoints.AUTH_SEND_OTP, toPhone('507654325'))).body.otpLockTime).toBe('14:00');
  expect(await post(endpoints.AUTH_SEND_OTP, toPhone('507654328'))).toMatchObject({
    status: 503,
    errors: [{ display_message: expect.any(String) }],
  });
});

test('wrong codes lock the sign-in until a new code is sent, and codes expire', async () => {
  const phone = toPhone('501000000');
  const enter = (otpCode: string) => post(endpoints.AUTH_VERIFY_OTP, { ...phone, otpCode });
  await post(endpoints.AUTH_SEND_OTP, phone);
  const { code } = lastMessage();
  // The real code could be 111111 by chance, so the wrong one is chosen to differ from it.
  const wrong = code === '111111' ? '222222' : '111111';
  // Four wrong codes are plain errors. The fifth is answered with status 200 and a lock of five
  // minutes, and from then on even the right code fails.
  for (let i = 0; i < 4; i += 1) expect((await enter(wrong)).status).toBe(400);
  expect(await enter(wrong)).toMatchObject({ status: 200, body: { success: false, otpLockTime: '5:00' } });
  expect((await enter(code)).body.success).toBe(false);

  // Sending a new code lifts that lock. Four repeats are allowed and the fifth is refused for 15
  // minutes, but the code from the fourth still signs in. Once used, the same code is refused.
  for (let i = 0; i < 4; i += 1)
    expect((await post(endpoints.AUTH_RESEND_OTP, phone)).body.success).toBe(true);
  expect((await post(endpoints.AUTH_RESEND_OTP, phone)).body).toEqual({
    success: false,
    resendOtpLockTime: '15:00',
  });
  expect((await enter(lastMessage().code)).body.token).toBeDefined();
  expect((await enter(lastMessage().code)).status).toBe(400);
});

test('tokens expire, can be renewed once, and are valid in one market only', async () => {
  const { token } = await enterCode('501000000');
  expect((await profilesOf(token.accessToken)).entry).toHaveLength(2);
  // `claimsOf` refuses a token as soon as its end is reached, not only after it, so exactly 15
  // minutes are enough here.
  now += 15 * MINUTE;
  expect((await profilesOf(token.accessToken)).status).toBe(401);

  const renewTokens = () =>
    post(endpoints.AUTH_REFRESH_TOKEN, { refreshToken: token.refreshToken }, token.accessToken);
  // The access token in the header has expired by now, and the renewal works all the same. The
  // refresh token is used up by it, so the second call with the same one gets 400.
  const newTokens = await renewTokens();
  expect((await profilesOf(newTokens.body.accessToken)).status).toBe(200);
  expect((await renewTokens()).status).toBe(400);

  // Both markets run in one gateway, and the token is still fresh. It is refused because its
  // issuer is compared with the login service of the market that the address belongs to.
  const otherMarketUrl = addresses.SA!.prod!.BASE_URL + endpoints.CHECK_EMAIL;
  expect(
    (await sendRequest('GET', otherMarketUrl, undefined, `Bearer ${newTokens.body.accessToken}`)).status,
  ).toBe(401);

  const { refreshToken, accessToken } = newTokens.body;
  const signOut = (usedToken: string) =>
    post(endpoints.AUTH_USER_LOG_OUT, { refreshToken: usedToken }, accessToken);
  // Signing out needs the current refresh token: the one already exchanged gets 400 and leaves the
  // session open. After the real sign-out the current one can't be exchanged either.
  expect((await signOut(token.refreshToken)).status).toBe(400);
  expect((await signOut(refreshToken)).status).toBe(200);
  expect((await post(endpoints.AUTH_REFRESH_TOKEN, { refreshToken }, accessToken)).status).toBe(400);
});

test("a session that wasn't used for two months can't be renewed", async () => {
  const { token } = await enterCode('501000000');
  // 24 * 60 minutes make a day, so 61 days pass without a request.
  now += 61 * 24 * 60 * MINUTE;
  const { status } = await post(
    endpoints.AUTH_REFRESH_TOKEN,
    { refreshToken: token.refreshToken },
    token.accessToken,
  );
  expect(status).toBe(400);
});

test('a new user gets a profile, and has to enter the password from then on', async () => {
  const { step } = await enterCode('507654321');
  const { body } = await post(endpoints.AUTH_USER_REGISTER, { ...step, ...newUser });
  const { entry } = await profilesOf(body.accessToken);
  expect(entry).toHaveLength(1);
  expect(entry[0].resource).toMatchObject({ name: [{ text: 'Layla Hassan' }], birthDate: '1995-06-20' });
  expect(entry[0].resource.extension).toContainEqual({ url: 'isPrimary', valueBoolean: true });
  expect(entry[0].resource.extension).toContainEqual({ url: 'status', valueString: 'incomplete profile' });

  const secondSignIn = await enterCode('507654321');
  expect(secondSignIn.loginOptions.screenType).toBe('PASSWORD_ONLY');
  const enterPassword = (password: string) =>
    post(endpoints.AUTH_VERIFY_EMAIL_PASSWORD, { ...secondSignIn.step, password });
  // The wrong password comes first, to show that one mistake doesn't end the sign-in: the right
  // password then works with the same `step`. Equal `sub` claims prove that it opens the
  // registered account and not a second one.
  expect((await enterPassword('Sunrise!8')).status).toBe(400);
  expect(readClaims((await enterPassword(newUser.password)).body.token.accessToken).sub).toBe(
    readClaims(body.accessToken).sub,
  );
});

test('a registration with a known e-mail address asks for its password, one with an unreachable address is refused', async () => {
  const { step } = await enterCode('507654321');
  const register = (email: string) => post(endpoints.AUTH_USER_REGISTER, { ...step, ...newUser, email });
  // The ending `.invalid` is reserved and never belongs to a real host. The refusal leaves the
  // sign-in usable, since the next registration sends the same `step`.
  expect((await register('x@nowhere.invalid')).errors[0].error_code).toBe('AUTH-USR-0009');
  const { email } = Object.values(gateway.state.accounts).find(({ mobile }) => mobile === '+971-501000002')!;
  expect((await register(email)).body).toMatchObject({
    errorCode: 'AUTH-USR-0047',
    maskedEmail: 'o***2@example.com',
  });
  // The phone number is new, but the registration named a known address, so the password expected
  // here is that of the existing account.
  expect(
    (await post(endpoints.AUTH_VERIFY_EMAIL_PASSWORD, { ...step, password: SEED_PASSWORD })).body.token,
  ).toBeDefined();
});

/** Starts a sign-in with Google, with functions for its page and for the return to the app. */
async function startGoogleSignIn(mobileNumber: string) {
  const { step, loginOptions } = await enterCode(mobileNumber);
  const { authUrl } = loginOptions.loginProviders[0];
  const { search, searchParams } = new URL(authUrl);
  // Stands for the choice on the provider's page. It passes on the query of `authUrl`, which
  // contains the state, and reads the code and the state from the redirect. `gateway.fetch` hands
  // back the redirect itself instead of following it.
  async function chooseAccount(choice: string) {
    const answer = await gateway.fetch(new Request(`http://gateway/providers/google/${choice}${search}`));
    return new URL(answer.headers.get('location')!).searchParams;
  }
  const sendProviderCode = (returnParams: URLSearchParams) =>
    post(endpoints.AUTH_CALLBACK('google'), { ...step, provider: 'google', code: returnParams.get('code') });
  const enterBirthDate = (value: string) =>
    post(endpoints.AUTH_VERIFY_USER_ATTRIBUTE, { ...step, attributeName: 'dob', value });
  return {
    step,
    state: searchParams.get('state'),
    chooseAccount,
    sendProviderCode,
    enterBirthDate,
  };
}

test('a provider returns the state it was given, and with another e-mail address the birth date is requested', async () => {
  const { state, chooseAccount, sendProviderCode, enterBirthDate } = await startGoogleSignIn('501000003');
  const returnParams = await chooseAccount('own');
  expect(returnParams.get('state')).toBe(state);
  // The forged choice returns a different state, by which the app can tell that the answer doesn't
  // belong to its own request.
  expect((await chooseAccount('forged')).get('state')).not.toBe(state);
  expect((await sendProviderCode(returnParams)).body.token).toBeDefined();
  // A provider's code works once, so the second use of the same parameters is refused.
  expect((await sendProviderCode(returnParams)).status).toBe(400);

  // The other address doesn't match the account, so a birth date is requested instead of giving
  // out a token. One wrong date, a day late, doesn't block the right one after it.
  expect((await sendProviderCode(await chooseAccount('other'))).body).toEqual({ showVerifyDOB: true });
  expect((await enterBirthDate('1992-07-22')).status).toBe(400);
  expect((await enterBirthDate('1992-07-21')).body.token).toBeDefined();
});

describe('access by strangers', () => {
  const findPriya = () =>
    Object.values(gateway.state.accounts).find(({ mobile }) => mobile === '+971-501000003')!;
  const register = (step: object, email: string) =>
    post(endpoints.AUTH_USER_REGISTER, { ...step, ...newUser, email });
  const linkIn = ({ text }: { text: string }) => new URL(/http\S+/.exec(text)![0]);

  test("a stranger whose e-mail address was mistyped by a user gets their own account, and can't open the user's", async () => {
    const { email } = newUser;
    // Opens the link as a guest with a new token, so the answer depends on the code in the link
    // and not on who is signed in.
    const confirm = async (link: URL) => {
      const { body } = await post(endpoints.AUTH_GUEST_TOKEN, {});
      const code = link.searchParams.get('code');
      return (
        await sendRequest(
          'GET',
          `${baseUrl}${endpoints.VERIFY_OTP}?code=${code}`,
          undefined,
          `Guest ${body.guestToken}`,
        )
      ).verified;
    };
    const firstSignIn = await enterCode('507654321');
    const { sub } = readClaims((await register(firstSignIn.step, email)).body.accessToken);
    const firstMessage = lastMessage();
    // The message names the user and the last three digits of the phone, 321, so that someone who
    // gets it by mistake can see whose registration it is.
    expect(firstMessage.text).toMatch(/Layla Hassan.* 321/);

    await post(endpoints.AUTH_FORGOT_EMAIL_PASSWORD, firstSignIn.step);
    const tokenId = linkIn(lastMessage()).searchParams.get('tokenId');
    const passwordRequest = { tokenId, email, password: 'Sun-flower7', confirmPassword: 'Sun-flower7' };
    // Whoever reads the mailbox can set a password through the link, but the empty body contains
    // no token, so this alone doesn't open the user's account.
    expect(await post(endpoints.AUTH_SET_EMAIL_PASSWORD, passwordRequest)).toEqual({ status: 200, body: {} });

    // The address isn't confirmed yet, so a second phone may register with it and gets an account
    // of its own. Opening the second link confirms the address for that account. From then on the
    // first link is worthless, and a third registration is told that the address is taken. The
    // order of these steps matters.
    const secondAccount = await register((await enterCode('507654331')).step, email);
    expect(readClaims(secondAccount.body.accessToken)).toMatchObject({ mobile_number: '+971-507654331' });
    expect(readClaims(secondAccount.body.accessToken).sub).not.toBe(sub);
    expect(await confirm(linkIn(lastMessage()))).toBe(true);
    expect(await confirm(linkIn(firstMessage))).toBe(false);
    const thirdAccount = await register((await enterCode('507654341')).step, email);
    expect(thirdAccount.body.errorCode).toBe('AUTH-USR-0047');
  });

  test("a stranger can't sign in with an e-mail address and a birth date", async () => {
    const { email } = findPriya();
    const isSignedIn = async ({ enterBirthDate }: Awaited<ReturnType<typeof startGoogleSignIn>>) =>
      Boolean((await enterBirthDate('1992-07-21')).body?.token);
    // The number ends in 1, so the stranger has no account yet and registers with the address of
    // an existing one. That account's password is then required, and its correct birth date must
    // not replace it.
    const newSignIn = await startGoogleSignIn('507654321');
    await register(newSignIn.step, email);
    expect(
      (await newSignIn.sendProviderCode(await newSignIn.chooseAccount('other'))).errors[0].display_message,
    ).toMatch('its password');
    expect(await isSignedIn(newSignIn)).toBe(false);

    // The birth date was requested for the stranger's own account.
    const existingSignIn = await startGoogleSignIn('507654323');
    expect((await existingSignIn.sendProviderCode(await existingSignIn.chooseAccount('other'))).body).toEqual(
      {
        showVerifyDOB: true,
      },
    );
    // Naming the other person's address after the request must not carry the permission over to
    // their account. The date sent next is the right one for that account, and still gives no
    // token.
    await register(existingSignIn.step, email);
    expect(await isSignedIn(existingSignIn)).toBe(false);
  });

  test('a stranger who has the phone can enter a wrong birth date five times in an hour', async () => {
    const { chooseAccount, sendProviderCode, enterBirthDate } = await startGoogleSignIn('501000003');
    await sendProviderCode(await chooseAccount('other'));
    // The days 01 to 05 are all wrong, as the right one is the 21st. Ten minutes later even the
    // right date is refused. After 51 more minutes, 61 in total, the hour is over and a new
    // sign-in accepts it.
    for (let day = 1; day <= 5; day += 1) await enterBirthDate(`1992-07-0${day}`);
    now += 10 * MINUTE;
    expect((await enterBirthDate('1992-07-21')).errors[0].error_code).toBe('AUTH-USR-0010');
    now += 51 * MINUTE;
    const laterSignIn = await startGoogleSignIn('501000003');
    await laterSignIn.sendProviderCode(await laterSignIn.chooseAccount('other'));
    expect((await laterSignIn.enterBirthDate('1992-07-21')).body.token).toBeDefined();
  });

  test("a stranger with an open session can't change the e-mail address or the password unnoticed", async () => {
    const { token } = await enterCode('501000000');
    const account = gateway.state.accounts[readClaims(token.accessToken).sub]!;
    const { patientId, mobile, email } = account;
    // `otherNumber` goes into the entry `other`, which the gateway may use for the check of a
    // change but must not store in the profile.
    const change = (value: string, otherNumber?: string) => {
      const telecom = [
        { system: 'phone', value: mobile },
        { system: 'email', value },
        ...(otherNumber ? [{ system: 'other', value: otherNumber }] : []),
      ];
      // The gateway must ignore a confirmation that the request itself contains.
      const extension = [{ url: 'emailVerification', valueBoolean: true }];
      const body = { resourceType: 'Patient', id: patientId, telecom, extension };
      const address = baseUrl + endpoints.COMPLETE_PATIENT_PROIFLE_INFO + patientId;
      return sendRequest('PUT', address, body, `Bearer ${token.accessToken}`);
    };
    const refusal = { code: 'PATIENT_WITH_DIFFERENT_MOBILE_NUMBER', display: mobile };
    // Without a code from the phone the change is refused, although the number is the account's
    // own.
    expect((await change('stranger@example.com', mobile)).issue.at(-1).details.coding).toEqual([refusal]);

    await post(endpoints.SEND_OTP, { patientId, phoneNumber: mobile, email: '' }, token.accessToken);
    // The confirmation joins the code and the patient in one Base64 string. It has to reach the
    // gateway before the next change, which would otherwise be refused like the first.
    const code = btoa(`code=${lastMessage().code}&&PatientId=${patientId}`);
    await read(`${endpoints.VERIFY_OTP}?code=${code}`, token.accessToken);
    const { telecom, extension } = await change('new@example.com', mobile);
    expect(telecom).not.toContainEqual(expect.objectContaining({ system: 'other' }));
    expect(extension).toContainEqual({ url: 'emailVerification', valueBoolean: false });
    // `email` was read before the change, so it still holds the old address. The notice must go
    // there, because its owner may know nothing of the change.
    expect(lastMessage()).toMatchObject({ to: email, text: expect.stringContaining('new@example.com') });
    // A confirmation is good for one change. Another one right after it is refused.
    expect((await change('stranger@example.com', mobile)).status).toBe(400);

    const passwordRequest = { email: account.email, password: 'Sun-flower7', confirmPassword: 'Sun-flower7' };
    await post(endpoints.AUTH_CREATE_EMAIL_PASSWORD, passwordRequest, token.accessToken);
    expect(lastMessage()).toMatchObject({ to: account.email, text: expect.stringMatching('new password') });
  });

  test("a stranger can't use a provider's code from another sign-in", async () => {
    const usersSignIn = await startGoogleSignIn('501000003');
    const code = await usersSignIn.chooseAccount('own');
    const strangersSignIn = await startGoogleSignIn('501000003');
    // Both sign-ins use the same number, so only the session in `step` differs. A code is thus
    // tied to the sign-in that it was requested in.
    expect((await strangersSignIn.sendProviderCode(code)).status).toBe(400);
  });

  // The origin of the request decides where the link in the e-mail leads. The app's own host on
  // another port is kept, while a foreign origin is replaced by the gateway's own, so that the
  // link can't take its reader to a strange site.
  test.each([
    ['https://evil.example', 'http://gateway'],
    ['http://gateway:8081', 'http://gateway:8081'],
  ])(
    'a stranger who sends a request from %s causes an e-mail with a link to %s',
    async (origin, expectedOrigin) => {
      const { step } = await enterCode('501000002');
      await sendRequest('POST', baseUrl + endpoints.AUTH_FORGOT_EMAIL_PASSWORD, step, undefined, origin);
      expect(linkIn(lastMessage()).origin).toBe(expectedOrigin);
    },
  );

  test("a stranger can't upload a file that opens as one of our pages", async () => {
    const { body } = await post(endpoints.AUTH_GUEST_TOKEN, {});
    const getFileHeaders = async (address: string) => {
      const { headers } = await gateway.fetch(new Request(address));
      return [headers.get('content-type'), headers.get('x-content-type-options')];
    };
    const form = new FormData();
    form.set('request', '{}');
    form.set('files', new File(['<script>steal()</script>'], 'photo.html', { type: 'text/html' }));
    // There is no content type here, because `Request` adds it together with the boundary of the
    // form. `sendRequest` would declare JSON, so it can't be used for this upload.
    const headers = { authorization: `Guest ${body.guestToken}` };
    const address = endpoints.INSTORE_ORDER_BASE_URL + endpoints.UPLOAD_RX_PATIENT_DOCUMENT_API_V1;
    const upload = await gateway.fetch(new Request(address, { method: 'POST', body: form, headers }));
    const { files } = await upload.json();
    expect(await getFileHeaders(files[0].uri)).toEqual(['application/octet-stream', 'nosniff']);

    const { token } = await enterCode('501000000');
    const { patientId } = gateway.state.accounts[readClaims(token.accessToken).sub]!;
    const uploadPhoto = async (data: string) => {
      // With `latin1` each character becomes one byte. In UTF-8 `\xff` would take two bytes, and
      // the start of the JPEG below wouldn't be recognized.
      const photo = [{ contentType: 'text/html', data: Buffer.from(data, 'latin1').toString('base64') }];
      const profile = { resourceType: 'Patient', id: patientId, photo };
      const profileUrl = baseUrl + endpoints.COMPLETE_PATIENT_PROIFLE_INFO + patientId;
      const answer = await sendRequest('PUT', profileUrl, profile, `Bearer ${token.accessToken}`);
      return getFileHeaders(answer.photo[0].url);
    };
    expect(await uploadPhoto('<script>steal()</script>')).toEqual(['application/octet-stream', 'nosniff']);
    // The type comes from the first bytes, not from what the upload declares: both photos claim to
    // be `text/html`, but this one begins like a JPEG and is served as one.
    expect(await uploadPhoto('\xff\xd8\xff\xe0')).toEqual(['image/jpeg', 'nosniff']);
  });
});

test('biometric sign-in needs the key that was registered on the phone', async () => {
  const { token } = await enterCode('501000000');
  const keys = () => generateKeyPairSync('rsa', { modulusLength: 2048 });
  const [registeredKeys, otherKeys] = [keys(), keys()];
  // The key is sent without the first and last line of the PEM format. The dot in the pattern
  // doesn't match line breaks, so the two lines are removed one by one and the Base64 between them
  // stays.
  const publicKey = registeredKeys.publicKey
    .export({ type: 'spki', format: 'pem' })
    .toString()
    .replace(/-----.*-----/g, '');
  const userId = readClaims(token.accessToken).sub;
  await post(endpoints.AUTH_ENABLE_BIOMETRIC, { userId, deviceId: 'phone-1', publicKey }, token.accessToken);

  const signInWithKey = ({ privateKey }: typeof registeredKeys) => {
    // The signed text is the device's own id, so the gateway can check the signature with the
    // registered public key and the `deviceId` of the same request.
    const signature = sign('sha256', Buffer.from('phone-1'), privateKey).toString('base64');
    return post(endpoints.AUTH_VERIFY_BIOMETRIC, { deviceId: 'phone-1', signature });
  };
  expect((await signInWithKey(otherKeys)).status).toBe(400);
  expect(readClaims((await signInWithKey(registeredKeys)).body.token.accessToken).sub).toBe(userId);

  const canSignIn = async () => (await signInWithKey(registeredKeys)).status === 200;
  await post(endpoints.AUTH_DISABLE_BIOMETRIC, { deviceID: 'phone-1' }, token.accessToken);
  expect(await canSignIn()).toBe(false);

  // A new password also ends the biometric sign-in.
  await post(endpoints.AUTH_ENABLE_BIOMETRIC, { userId, deviceId: 'phone-1', publicKey }, token.accessToken);
  // This has to be true first: otherwise the refusal at the end could still come from the key that
  // was disabled before.
  expect(await canSignIn()).toBe(true);
  const { email } = gateway.state.accounts[userId]!;
  const passwordRequest = { email, password: 'Sun-flower7', confirmPassword: 'Sun-flower7' };
  expect((await post(endpoints.AUTH_CREATE_EMAIL_PASSWORD, passwordRequest, token.accessToken)).status).toBe(
    200,
  );
  expect(await canSignIn()).toBe(false);
});

/** A new family member, as the app registers them. */
const toPatient = (birthDate: string, extension: object[] = []) => ({
  resourceType: 'Patient',
  name: [{ given: ['Omar'], family: 'Haddad' }],
  gender: 'male',
  birthDate,
  telecom: [{ system: 'phone', value: '+971-501000000' }],
  extension: [
    { url: 'visaStatus', valueString: 'Resident' },
    { url: 'nationality', valueString: 'AE' },
    ...extension,
  ],
});

test('nobody can read or change the profile of another account', async () => {
  const { token } = await enterCode('501000000');
  const other = Object.values(gateway.state.accounts).find(({ mobile }) => mobile === '+971-501000002')!;
  const profile = endpoints.COMPLETE_PATIENT_PROIFLE_INFO + other.patientId;
  for (const method of ['GET', 'PUT', 'DELETE']) {
    // Only PUT gets a body, because `Request` throws an error for a GET with one.
    const body = method === 'PUT' ? { resourceType: 'Patient', id: other.patientId } : undefined;
    expect((await sendRequest(method, baseUrl + profile, body, `Bearer ${token.accessToken}`)).status).toBe(
      403,
    );
  }
  const registerWithId = (id: string) =>
    post(endpoints.COMPLETE_PATIENT_PROIFLE_INFO, { ...toPatient('2016-09-02'), id }, token.accessToken);
  expect((await registerWithId(other.patientId)).status).toBe(403);
  // Without a relation, the id shows that the profile isn't the account holder's.
  const { patientId, familyIds } = gateway.state.accounts[readClaims(token.accessToken).sub]!;
  const birthDate = gateway.state.patients[patientId]!.birthDate;
  // The id of the holder's own family member is accepted and changes that profile. The holder's
  // birth date must stay as it was.
  await registerWithId(familyIds[0]!);
  expect([patientId, familyIds[0]!].map(id => gateway.state.patients[id]!.birthDate)).toEqual([
    birthDate,
    '2016-09-02',
  ]);
  const healthPaths = [
    endpoints.COMMON_HP_CONST + endpoints.GET_HP_SUMMARY,
    endpoints.COMMON_HP_V2_CONST + endpoints.GET_HEALTH_PROFILE_FEED,
  ];
  for (const path of healthPaths)
    expect(
      (
        await sendRequest(
          'GET',
          endpoints.HP_URL + path + other.patientId,
          undefined,
          `Bearer ${token.accessToken}`,
        )
      ).status,
    ).toBe(403);
  // The token is the user's own, but the query names the other account.
  expect((await profilesOf(token.accessToken, { sub: other.id, mobile_number: other.mobile })).status).toBe(
    403,
  );
});

test('a family member with the identity document of another person is refused with the reason', async () => {
  const { token } = await enterCode('501000000');
  const addFamilyMember = (number: string, birthDate: string) =>
    post(
      endpoints.COMPLETE_PATIENT_PROIFLE_INFO,
      toPatient(birthDate, [
        { url: 'relationShip', valueString: 'Brother' },
        {
          url: 'documentList',
          extension: [{ url: 'emiratesId', extension: [{ url: 'id', valueIdentifier: { value: number } }] }],
        },
      ]),
      token.accessToken,
    );
  // The reason for a refusal is in the last issue of the answer.
  const getRefusalCode = async (...document: Parameters<typeof addFamilyMember>) =>
    (await addFamilyMember(...document)).issue.at(-1).details.coding[0].code;
  expect(await getRefusalCode('784-2016-1000000-1', '2016-09-02')).toBe('FAMILY_MEMBER_ALREADY_LINKED');
  // The same document is sent with two birth dates. With the wrong one, the 3rd, only the mismatch
  // is reported. The right one, the 2nd, leads on to the next check, which finds that the document
  // belongs to someone else.
  expect(await getRefusalCode('784-1985-1000002-0', '1985-11-03')).toBe('MISSMATCH_FOUND_IN_DATE_OF_BIRTH');
  expect(await getRefusalCode('784-1985-1000002-0', '1985-11-02')).toBe('PATIENT_WITH_DIFFERENT_EMIRATES_ID');
  // Mask the phone number, so that nobody can find it out with the number of an ID.
  expect(JSON.stringify(await addFamilyMember('784-1985-1000002-0', '1985-11-02'))).toMatch(
    /"xx-xxx-0002"(?!.*501000002)/,
  );
  expect(await getRefusalCode('784-1990-0000001-1', '1990-01-01')).toBe(
    'PATIENT_WITH_DIFFERENT_MOBILE_NUMBER',
  );
  expect(await getRefusalCode('784-1990-0000002-1', '1990-01-01')).toBe('PATIENT_UNDER_REVIEW OR REJECTED');
  expect((await addFamilyMember('784-1999-7777777-7', '1999-01-01')).status).toBe(201);
  // Two profiles have become three: the accepted member was added, and the refused ones left
  // nothing behind.
  expect((await profilesOf(token.accessToken)).entry).toHaveLength(3);
});

test('answers fail as often as /dev/fail was told, and /dev/reset restores the seed data', async () => {
  const getGuestToken = () => sendRequest('POST', baseUrl + endpoints.AUTH_GUEST_TOKEN, {});
  await sendRequest('POST', '/dev/fail', { path: 'guestToken', status: 502, times: 2 });
  expect([
    (await getGuestToken()).status,
    (await getGuestToken()).status,
    (await getGuestToken()).status,
  ]).toEqual([502, 502, 200]);

  // These steps leave an account, a message, a flag and a planned failure behind. After the reset
  // each of them is looked for, and none may remain.
  await enterCode('507654320');
  await sendRequest('PUT', '/dev/flags/new_home', { value: { tiles: 4 } });
  await sendRequest('POST', '/dev/fail', { path: 'guestToken' });
  await sendRequest('POST', '/dev/reset');
  expect((await getGuestToken()).status).toBe(200);
  // `sendRequest` spreads the answer into an object, so an empty list adds nothing to the status,
  // while a message would appear under the key `0`.
  expect(await sendRequest('GET', '/dev/outbox')).toEqual({ status: 200 });
  expect(gateway.state.flags.new_home).toBeUndefined();
  expect(Object.values(gateway.state.accounts).map(({ mobile }) => mobile)).not.toContain('+971-507654320');
});

test.each([
  ['AE', true],
  ['SA', false],
])('the account page of %s shows points: %s', async (country, hasPoints) => {
  // The page is requested without a token. Both markets show the profile card, so a missing points
  // item can't be due to an empty page.
  const { CMS_COMMON_API } = addresses[country]!.prod as BaseUrls;
  const { data } = await sendRequest('GET', `${CMS_COMMON_API}NATIVE_ACCOUNT_PAGE/details?channel=app`);
  const keys = data.template.map(({ componentKey }: { componentKey?: string }) => componentKey);
  expect(keys).toContain('PROFILE_CARD');
  expect(keys.includes('SECURE_NAVIGATOR_ITEM')).toBe(hasPoints);
});

test('behind a tunnel with https, all URLs start with https', async () => {
  // The request itself arrives with http, and only this header tells that the user's side of the
  // tunnel has https. Without it the document would name addresses with http.
  const headers = { 'x-forwarded-proto': 'https' };
  const answer = await gateway.fetch(new Request('http://tunnel/static/env/v3/envConfig.json', { headers }));
  expect(await answer.json()).toEqual(environmentDocument('https://tunnel'));
});
