import { generateKeyPairSync, sign } from 'node:crypto';
import { buildEndpoints } from '../src/server/network/endpoints/endpoints';
import { environmentDocument } from '../src/server/network/endpoints/environmentDocument';
import type { Bases } from '../src/server/network/endpoints/bases';
import { createGateway } from './gateway';
import { SEED_PASSWORD } from './seed/people';

const MINUTE = 60_000;
const addresses = environmentDocument('http://gateway');
const at = buildEndpoints(addresses.AE!.prod as Bases);
const R = at.BASE_URL;

let now: number;
let gateway: ReturnType<typeof createGateway>;
beforeEach(() => {
  now = Date.UTC(2026, 0, 15);
  gateway = createGateway({ clock: () => now });
});

async function ask(method: string, address: string, body?: object, authorization?: string, origin?: string) {
  const headers = {
    'content-type': 'application/json',
    ...(authorization && { authorization }),
    ...(origin && { origin }),
  };
  const answer = await gateway.fetch(
    new Request(new URL(address, R), { method, headers, body: body && JSON.stringify(body) }),
  );
  const text = await answer.text();
  return { ...(text && JSON.parse(text)), status: answer.status };
}
const post = (address: string, body: object, token?: string) =>
  ask('POST', R + address, body, token && `Bearer ${token}`);
const read = (address: string, token: string) => ask('GET', R + address, undefined, `Bearer ${token}`);

const number = (mobileNumber: string) => ({ countryCode: '+971', mobileNumber });
const lastMessage = () => gateway.state.outbox[0]!;

/** Up to the step that follows the code sent to the phone. */
async function enterCode(mobileNumber: string) {
  const phone = number(mobileNumber);
  await post(at.AUTH_SEND_OTP, phone);
  const { body } = await post(at.AUTH_VERIFY_OTP, { ...phone, otpCode: lastMessage().code });
  return { ...body, step: { ...phone, authSessionId: body.authSessionId } };
}
const claims = (token: string) => JSON.parse(Buffer.from(token.split('.')[1]!, 'base64url').toString());
const profilesOf = (token: string, { sub, mobile_number } = claims(token)) =>
  read(`patient-service/Patient?mobile=${encodeURIComponent(mobile_number)}&id=${sub}`, token);

const newcomer = {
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

test.each([
  ['0', { token: expect.anything() }],
  ['1', { showRegistration: true }],
  ['2', { showRegistration: false, loginOptions: { screenType: 'PASSWORD_ONLY' } }],
  ['3', { showRegistration: false, loginOptions: { screenType: 'SOCIAL_ONLY' } }],
  ['4', { loginOptions: { screenType: 'NO_PASSWORD_NO_SOCIAL', resendPasswordLinkLockTime: '2:00' } }],
  ['7', { token: expect.anything() }],
])('a number that ends in %s', async (digit, expected) => {
  expect(await enterCode(`50765432${digit}`)).toMatchObject({ success: true, ...expected });
});

test('numbers that end in 5 are blocked, in 8 out of order', async () => {
  expect((await post(at.AUTH_SEND_OTP, number('507654325'))).body).toEqual({
    success: false,
    otpLockTime: '15:00',
  });
  now += MINUTE;
  expect((await post(at.AUTH_SEND_OTP, number('507654325'))).body.otpLockTime).toBe('14:00');
  expect(await post(at.AUTH_SEND_OTP, number('507654328'))).toMatchObject({
    status: 503,
    errors: [{ display_message: expect.any(String) }],
  });
});

test('wrong codes lock the entry until a new code is sent, and codes run out', async () => {
  const phone = number('501000000');
  const enter = (otpCode: string) => post(at.AUTH_VERIFY_OTP, { ...phone, otpCode });
  await post(at.AUTH_SEND_OTP, phone);
  const { code } = lastMessage();
  const wrong = code === '111111' ? '222222' : '111111';
  for (let i = 0; i < 4; i += 1) expect((await enter(wrong)).status).toBe(400);
  expect(await enter(wrong)).toMatchObject({ status: 200, body: { success: false, otpLockTime: '5:00' } });
  expect((await enter(code)).body.success).toBe(false);

  for (let i = 0; i < 4; i += 1) expect((await post(at.AUTH_RESEND_OTP, phone)).body.success).toBe(true);
  expect((await post(at.AUTH_RESEND_OTP, phone)).body).toEqual({
    success: false,
    resendOtpLockTime: '15:00',
  });
  expect((await enter(lastMessage().code)).body.token).toBeDefined();
  expect((await enter(lastMessage().code)).status).toBe(400);
});

test('tokens expire, are renewed once, and open the doors of one market only', async () => {
  const { token } = await enterCode('501000000');
  expect((await profilesOf(token.accessToken)).entry).toHaveLength(2);
  now += 15 * MINUTE;
  expect((await profilesOf(token.accessToken)).status).toBe(401);

  const renew = () => post(at.AUTH_REFRESH_TOKEN, { refreshToken: token.refreshToken }, token.accessToken);
  const renewed = await renew();
  expect((await profilesOf(renewed.body.accessToken)).status).toBe(200);
  expect((await renew()).status).toBe(400);

  const elsewhere = addresses.SA!.prod!.BASE_URL + at.CHECK_EMAIL;
  expect((await ask('GET', elsewhere, undefined, `Bearer ${renewed.body.accessToken}`)).status).toBe(401);

  const { refreshToken, accessToken } = renewed.body;
  const signOut = (used: string) => post(at.AUTH_USER_LOG_OUT, { refreshToken: used }, accessToken);
  expect((await signOut(token.refreshToken)).status).toBe(400);
  expect((await signOut(refreshToken)).status).toBe(200);
  expect((await post(at.AUTH_REFRESH_TOKEN, { refreshToken }, accessToken)).status).toBe(400);
});

test('a session that nobody has used for two months can’t be renewed', async () => {
  const { token } = await enterCode('501000000');
  now += 61 * 24 * 60 * MINUTE;
  const { status } = await post(
    at.AUTH_REFRESH_TOKEN,
    { refreshToken: token.refreshToken },
    token.accessToken,
  );
  expect(status).toBe(400);
});

test('whoever registers has a profile, and is asked for the password from then on', async () => {
  const { step } = await enterCode('507654321');
  const { body } = await post(at.AUTH_USER_REGISTER, { ...step, ...newcomer });
  const { entry } = await profilesOf(body.accessToken);
  expect(entry).toHaveLength(1);
  expect(entry[0].resource).toMatchObject({ name: [{ text: 'Layla Hassan' }], birthDate: '1995-06-20' });
  expect(entry[0].resource.extension).toContainEqual({ url: 'isPrimary', valueBoolean: true });
  expect(entry[0].resource.extension).toContainEqual({ url: 'status', valueString: 'incomplete profile' });

  const again = await enterCode('507654321');
  expect(again.loginOptions.screenType).toBe('PASSWORD_ONLY');
  const withPassword = (password: string) => post(at.AUTH_VERIFY_EMAIL_PASSWORD, { ...again.step, password });
  expect((await withPassword('Sunrise!8')).status).toBe(400);
  expect(claims((await withPassword(newcomer.password)).body.token.accessToken).sub).toBe(
    claims(body.accessToken).sub,
  );
});

test('a registration with a known address leads to its password, an unreachable one is refused', async () => {
  const { step } = await enterCode('507654321');
  const register = (email: string) => post(at.AUTH_USER_REGISTER, { ...step, ...newcomer, email });
  expect((await register('x@nowhere.invalid')).errors[0].error_code).toBe('AUTH-USR-0009');
  const { email } = Object.values(gateway.state.accounts).find(({ mobile }) => mobile === '+971-501000002')!;
  expect((await register(email)).body).toMatchObject({
    errorCode: 'AUTH-USR-0047',
    maskedEmail: 'o***2@example.com',
  });
  expect(
    (await post(at.AUTH_VERIFY_EMAIL_PASSWORD, { ...step, password: SEED_PASSWORD })).body.token,
  ).toBeDefined();
});

/** A sign-in with Google: what its page gives back, and how the application hands it over. */
async function withGoogle(mobileNumber: string) {
  const { step, loginOptions } = await enterCode(mobileNumber);
  const { authUrl } = loginOptions.loginProviders[0];
  const { search, searchParams } = new URL(authUrl);
  async function choose(choice: string) {
    const answer = await gateway.fetch(new Request(`http://gateway/providers/google/${choice}${search}`));
    return new URL(answer.headers.get('location')!).searchParams;
  }
  const hand = (back: URLSearchParams) =>
    post(at.AUTH_CALLBACK('google'), { ...step, provider: 'google', code: back.get('code') });
  const withBirthDate = (value: string) =>
    post(at.AUTH_VERIFY_USER_ATTRIBUTE, { ...step, attributeName: 'dob', value });
  return { step, state: searchParams.get('state'), choose, hand, withBirthDate };
}

test('a provider sends back the state it was given, and another address has the birth date asked', async () => {
  const { state, choose, hand, withBirthDate } = await withGoogle('501000003');
  const own = await choose('own');
  expect(own.get('state')).toBe(state);
  expect((await choose('forged')).get('state')).not.toBe(state);
  expect((await hand(own)).body.token).toBeDefined();
  expect((await hand(own)).status).toBe(400);

  expect((await hand(await choose('other'))).body).toEqual({ showVerifyDOB: true });
  expect((await withBirthDate('1992-07-22')).status).toBe(400);
  expect((await withBirthDate('1992-07-21')).body.token).toBeDefined();
});

describe('a stranger', () => {
  const priya = () =>
    Object.values(gateway.state.accounts).find(({ mobile }) => mobile === '+971-501000003')!;
  const register = (step: object, email: string) =>
    post(at.AUTH_USER_REGISTER, { ...step, ...newcomer, email });
  const linkIn = ({ text }: { text: string }) => new URL(/http\S+/.exec(text)![0]);

  test('whose e-mail address somebody has mistyped gets an account of their own, and not into the other', async () => {
    const { email } = newcomer;
    const confirm = async (link: URL) => {
      const { body } = await post(at.AUTH_GUEST_TOKEN, {});
      const code = link.searchParams.get('code');
      return (await ask('GET', `${R}${at.VERIFY_OTP}?code=${code}`, undefined, `Guest ${body.guestToken}`))
        .verified;
    };
    const his = await enterCode('507654321');
    const { sub } = claims((await register(his.step, email)).body.accessToken);
    const toHim = lastMessage();
    expect(toHim.text).toMatch(/Layla Hassan.* 321/);

    await post(at.AUTH_FORGOT_EMAIL_PASSWORD, his.step);
    const tokenId = linkIn(lastMessage()).searchParams.get('tokenId');
    const chosen = { tokenId, email, password: 'Sun-flower7', confirmPassword: 'Sun-flower7' };
    expect(await post(at.AUTH_SET_EMAIL_PASSWORD, chosen)).toEqual({ status: 200, body: {} });

    const hers = await register((await enterCode('507654331')).step, email);
    expect(claims(hers.body.accessToken)).toMatchObject({ mobile_number: '+971-507654331' });
    expect(claims(hers.body.accessToken).sub).not.toBe(sub);
    expect(await confirm(linkIn(lastMessage()))).toBe(true);
    expect(await confirm(linkIn(toHim))).toBe(false);
    const third = await register((await enterCode('507654341')).step, email);
    expect(third.body.errorCode).toBe('AUTH-USR-0047');
  });

  test('gets nowhere with an e-mail address and a birth date', async () => {
    const { email } = priya();
    const isIn = async ({ withBirthDate }: Awaited<ReturnType<typeof withGoogle>>) =>
      Boolean((await withBirthDate('1992-07-21')).body?.token);
    const fresh = await withGoogle('507654321');
    await register(fresh.step, email);
    expect((await fresh.hand(await fresh.choose('other'))).errors[0].display_message).toMatch('its password');
    expect(await isIn(fresh)).toBe(false);

    // The birth date was asked for an account of their own.
    const known = await withGoogle('507654323');
    expect((await known.hand(await known.choose('other'))).body).toEqual({ showVerifyDOB: true });
    await register(known.step, email);
    expect(await isIn(known)).toBe(false);
  });

  test('who holds the phone has five guesses at the birth date in an hour', async () => {
    const { choose, hand, withBirthDate } = await withGoogle('501000003');
    await hand(await choose('other'));
    for (let day = 1; day <= 5; day += 1) await withBirthDate(`1992-07-0${day}`);
    now += 10 * MINUTE;
    expect((await withBirthDate('1992-07-21')).errors[0].error_code).toBe('AUTH-USR-0010');
    now += 51 * MINUTE;
    const later = await withGoogle('501000003');
    await later.hand(await later.choose('other'));
    expect((await later.withBirthDate('1992-07-21')).body.token).toBeDefined();
  });

  test('at somebody’s open session changes neither e-mail address nor password unnoticed', async () => {
    const { token } = await enterCode('501000000');
    const account = gateway.state.accounts[claims(token.accessToken).sub]!;
    const { patientId, mobile, email } = account;
    const change = (value: string, second?: string) => {
      const telecom = [
        { system: 'phone', value: mobile },
        { system: 'email', value },
        ...(second ? [{ system: 'other', value: second }] : []),
      ];
      // What a request says of a confirmation is worth nothing.
      const extension = [{ url: 'emailVerification', valueBoolean: true }];
      const body = { resourceType: 'Patient', id: patientId, telecom, extension };
      const address = R + at.COMPLETE_PATIENT_PROIFLE_INFO + patientId;
      return ask('PUT', address, body, `Bearer ${token.accessToken}`);
    };
    const refusal = { code: 'PATIENT_WITH_DIFFERENT_MOBILE_NUMBER', display: mobile };
    expect((await change('stranger@example.com', mobile)).issue.at(-1).details.coding).toEqual([refusal]);

    await post(at.SEND_OTP, { patientId, phoneNumber: mobile, email: '' }, token.accessToken);
    const code = btoa(`code=${lastMessage().code}&&PatientId=${patientId}`);
    await read(`${at.VERIFY_OTP}?code=${code}`, token.accessToken);
    const { telecom, extension } = await change('new@example.com', mobile);
    expect(telecom).not.toContainEqual(expect.objectContaining({ system: 'other' }));
    expect(extension).toContainEqual({ url: 'emailVerification', valueBoolean: false });
    expect(lastMessage()).toMatchObject({ to: email, text: expect.stringContaining('new@example.com') });
    expect((await change('stranger@example.com', mobile)).status).toBe(400);

    const chosen = { email: account.email, password: 'Sun-flower7', confirmPassword: 'Sun-flower7' };
    await post(at.AUTH_CREATE_EMAIL_PASSWORD, chosen, token.accessToken);
    expect(lastMessage()).toMatchObject({ to: account.email, text: expect.stringMatching('new password') });
  });

  test('can’t use a provider’s code that was meant for another sign-in', async () => {
    const hers = await withGoogle('501000003');
    const code = await hers.choose('own');
    const strangers = await withGoogle('501000003');
    expect((await strangers.hand(code)).status).toBe(400);
  });

  test.each([
    ['https://evil.example', 'http://gateway'],
    ['http://gateway:8081', 'http://gateway:8081'],
  ])('at %s has a mail lead to %s', async (origin, site) => {
    const { step } = await enterCode('501000002');
    await ask('POST', R + at.AUTH_FORGOT_EMAIL_PASSWORD, step, undefined, origin);
    expect(linkIn(lastMessage()).origin).toBe(site);
  });

  test('sends no page that opens as one of ours', async () => {
    const { body } = await post(at.AUTH_GUEST_TOKEN, {});
    const open = async (address: string) => {
      const { headers } = await gateway.fetch(new Request(address));
      return [headers.get('content-type'), headers.get('x-content-type-options')];
    };
    const form = new FormData();
    form.set('request', '{}');
    form.set('files', new File(['<script>steal()</script>'], 'photo.html', { type: 'text/html' }));
    const headers = { authorization: `Guest ${body.guestToken}` };
    const address = at.INSTORE_ORDER_BASE_URL + at.UPLOAD_RX_PATIENT_DOCUMENT_API_V1;
    const sent = await gateway.fetch(new Request(address, { method: 'POST', body: form, headers }));
    const { files } = await sent.json();
    expect(await open(files[0].uri)).toEqual(['application/octet-stream', 'nosniff']);

    const { token } = await enterCode('501000000');
    const { patientId } = gateway.state.accounts[claims(token.accessToken).sub]!;
    const give = async (data: string) => {
      const photo = [{ contentType: 'text/html', data: Buffer.from(data, 'latin1').toString('base64') }];
      const profile = { resourceType: 'Patient', id: patientId, photo };
      const saved = R + at.COMPLETE_PATIENT_PROIFLE_INFO + patientId;
      const answer = await ask('PUT', saved, profile, `Bearer ${token.accessToken}`);
      return open(answer.photo[0].url);
    };
    expect(await give('<script>steal()</script>')).toEqual(['application/octet-stream', 'nosniff']);
    expect(await give('\xff\xd8\xff\xe0')).toEqual(['image/jpeg', 'nosniff']);
  });
});

test('biometric sign-in needs the key that the phone has registered', async () => {
  const { token } = await enterCode('501000000');
  const keys = () => generateKeyPairSync('rsa', { modulusLength: 2048 });
  const [mine, foreign] = [keys(), keys()];
  const publicKey = mine.publicKey
    .export({ type: 'spki', format: 'pem' })
    .toString()
    .replace(/-----.*-----/g, '');
  const userId = claims(token.accessToken).sub;
  await post(at.AUTH_ENABLE_BIOMETRIC, { userId, deviceId: 'phone-1', publicKey }, token.accessToken);

  const enter = ({ privateKey }: typeof mine) => {
    const signature = sign('sha256', Buffer.from('phone-1'), privateKey).toString('base64');
    return post(at.AUTH_VERIFY_BIOMETRIC, { deviceId: 'phone-1', signature });
  };
  expect((await enter(foreign)).status).toBe(400);
  expect(claims((await enter(mine)).body.token.accessToken).sub).toBe(userId);

  const isIn = async () => (await enter(mine)).status === 200;
  await post(at.AUTH_DISABLE_BIOMETRIC, { deviceID: 'phone-1' }, token.accessToken);
  expect(await isIn()).toBe(false);

  // A new password ends it as well.
  await post(at.AUTH_ENABLE_BIOMETRIC, { userId, deviceId: 'phone-1', publicKey }, token.accessToken);
  expect(await isIn()).toBe(true);
  const { email } = gateway.state.accounts[userId]!;
  const chosen = { email, password: 'Sun-flower7', confirmPassword: 'Sun-flower7' };
  expect((await post(at.AUTH_CREATE_EMAIL_PASSWORD, chosen, token.accessToken)).status).toBe(200);
  expect(await isIn()).toBe(false);
});

/** Somebody new in the family, as the application registers them. */
const person = (birthDate: string, extension: object[] = []) => ({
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

test("nobody reads or changes somebody else's profile", async () => {
  const { token } = await enterCode('501000000');
  const other = Object.values(gateway.state.accounts).find(({ mobile }) => mobile === '+971-501000002')!;
  const profile = at.COMPLETE_PATIENT_PROIFLE_INFO + other.patientId;
  for (const method of ['GET', 'PUT', 'DELETE']) {
    const body = method === 'PUT' ? { resourceType: 'Patient', id: other.patientId } : undefined;
    expect((await ask(method, R + profile, body, `Bearer ${token.accessToken}`)).status).toBe(403);
  }
  const register = (id: string) =>
    post(at.COMPLETE_PATIENT_PROIFLE_INFO, { ...person('2016-09-02'), id }, token.accessToken);
  expect((await register(other.patientId)).status).toBe(403);
  // Without a relationship the id still says that it isn't the account holder.
  const { patientId, familyIds } = gateway.state.accounts[claims(token.accessToken).sub]!;
  const born = gateway.state.patients[patientId]!.birthDate;
  await register(familyIds[0]!);
  expect([patientId, familyIds[0]!].map(id => gateway.state.patients[id]!.birthDate)).toEqual([
    born,
    '2016-09-02',
  ]);
  const health = [at.COMMON_HP_CONST + at.GET_HP_SUMMARY, at.COMMON_HP_V2_CONST + at.GET_HEALTH_PROFILE_FEED];
  for (const path of health)
    expect(
      (await ask('GET', at.HP_URL + path + other.patientId, undefined, `Bearer ${token.accessToken}`)).status,
    ).toBe(403);
  expect((await profilesOf(token.accessToken, { sub: other.id, mobile_number: other.mobile })).status).toBe(
    403,
  );
});

test('an identity document of somebody else is refused with the reason', async () => {
  const { token } = await enterCode('501000000');
  const add = (number: string, birthDate: string) =>
    post(
      at.COMPLETE_PATIENT_PROIFLE_INFO,
      person(birthDate, [
        { url: 'relationShip', valueString: 'Brother' },
        {
          url: 'documentList',
          extension: [{ url: 'emiratesId', extension: [{ url: 'id', valueIdentifier: { value: number } }] }],
        },
      ]),
      token.accessToken,
    );
  const reason = async (...document: Parameters<typeof add>) =>
    (await add(...document)).issue.at(-1).details.coding[0].code;
  expect(await reason('784-2016-1000000-1', '2016-09-02')).toBe('FAMILY_MEMBER_ALREADY_LINKED');
  expect(await reason('784-1985-1000002-0', '1985-11-03')).toBe('MISSMATCH_FOUND_IN_DATE_OF_BIRTH');
  expect(await reason('784-1985-1000002-0', '1985-11-02')).toBe('PATIENT_WITH_DIFFERENT_EMIRATES_ID');
  // Anybody could learn the mobile number of an ID's holder.
  expect(JSON.stringify(await add('784-1985-1000002-0', '1985-11-02'))).toMatch(
    /"xx-xxx-0002"(?!.*501000002)/,
  );
  expect(await reason('784-1990-0000001-1', '1990-01-01')).toBe('PATIENT_WITH_DIFFERENT_MOBILE_NUMBER');
  expect(await reason('784-1990-0000002-1', '1990-01-01')).toBe('PATIENT_UNDER_REVIEW OR REJECTED');
  expect((await add('784-1999-7777777-7', '1999-01-01')).status).toBe(201);
  expect((await profilesOf(token.accessToken)).entry).toHaveLength(3);
});

test('answers fail as often as /dev/fail asks, and /dev/reset brings the seed back', async () => {
  const guest = () => ask('POST', R + at.AUTH_GUEST_TOKEN, {});
  await ask('POST', '/dev/fail', { path: 'guestToken', status: 502, times: 2 });
  expect([(await guest()).status, (await guest()).status, (await guest()).status]).toEqual([502, 502, 200]);

  await enterCode('507654320');
  await ask('PUT', '/dev/flags/new_home', { value: { tiles: 4 } });
  await ask('POST', '/dev/fail', { path: 'guestToken' });
  await ask('POST', '/dev/reset');
  expect((await guest()).status).toBe(200);
  expect(await ask('GET', '/dev/outbox')).toEqual({ status: 200 });
  expect(gateway.state.flags.new_home).toBeUndefined();
  expect(Object.values(gateway.state.accounts).map(({ mobile }) => mobile)).not.toContain('+971-507654320');
});

test.each([
  ['AE', true],
  ['SA', false],
])('the account page of %s offers points: %s', async (country, offers) => {
  const { CMS_COMMON_API } = addresses[country]!.prod as Bases;
  const { data } = await ask('GET', `${CMS_COMMON_API}NATIVE_ACCOUNT_PAGE/details?channel=app`);
  const keys = data.template.map(({ componentKey }: { componentKey?: string }) => componentKey);
  expect(keys).toContain('PROFILE_CARD');
  expect(keys.includes('SECURE_NAVIGATOR_ITEM')).toBe(offers);
});

test('behind a tunnel with https all addresses begin with https', async () => {
  const headers = { 'x-forwarded-proto': 'https' };
  const answer = await gateway.fetch(new Request('http://tunnel/static/env/v3/envConfig.json', { headers }));
  expect(await answer.json()).toEqual(environmentDocument('https://tunnel'));
});
