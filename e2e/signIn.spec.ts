import { expect } from '@playwright/test';
import { openAndRequestCode, openAndSignIn, enterCode, openSettings, test } from './application';

interface Journey {
  choices: RegExp[];
  number: string;
  labels: Record<
    | 'skip'
    | 'signIn'
    | 'number'
    | 'next'
    | 'firstName'
    | 'lastName'
    | 'email'
    | 'password'
    | 'passwordRule'
    | 'female'
    | 'birthDate'
    | 'done'
    | 'nationality'
    | 'search'
    | 'jordan'
    | 'register',
    string
  >;
}

const journeys: Record<string, Journey> = {
  English: {
    choices: [/^UAE/],
    number: '+971 50 100 0001',
    labels: {
      skip: 'Skip',
      signIn: 'Log in or sign up',
      number: 'Mobile number',
      next: 'Continue',
      firstName: 'First name',
      lastName: 'Last name',
      email: 'E-mail address',
      password: 'Password',
      passwordRule: 'At least 8 characters',
      female: 'Female',
      birthDate: 'Date of birth',
      done: 'Done',
      nationality: 'Nationality',
      search: 'Search',
      jordan: 'Jordan',
      register: 'Create account',
    },
  },
  Arabic: {
    choices: [/^Saudi/, /^عربي$/],
    number: '٥٥١٠٠٠٠٠١',
    labels: {
      skip: 'تخطي',
      signIn: 'تسجيل الدخول أو إنشاء حساب',
      number: 'رقم الجوال',
      next: 'متابعة',
      firstName: 'الاسم الأول',
      lastName: 'اسم العائلة',
      email: 'البريد الإلكتروني',
      password: 'كلمة المرور',
      passwordRule: '8 أحرف على الأقل',
      female: 'أنثى',
      birthDate: 'تاريخ الميلاد',
      done: 'تم',
      nationality: 'الجنسية',
      search: 'بحث',
      jordan: 'الأردن',
      register: 'إنشاء الحساب',
    },
  },
};

for (const [language, { choices, number, labels }] of Object.entries(journeys)) {
  test(`a new user registers in ${language}, and is still signed in after closing the browser`, async ({
    page,
    context,
    gateway,
  }) => {
    const press = (name: string) => page.getByRole('button', { name }).click();
    await page.goto('/');
    for (const choice of choices) await page.getByRole('radio', { name: choice }).click();
    await press(labels.skip);
    await press(labels.signIn);
    await page.getByLabel(labels.number).fill(number);
    await page.keyboard.press('Enter');
    await enterCode(page, gateway);

    await page.getByLabel(labels.firstName).fill('Layla');
    await page.getByLabel(labels.lastName).fill('Al Harbi');
    await page.getByLabel(labels.email).fill('layla@example.com');
    await page.getByLabel(labels.password, { exact: true }).fill('Layla#2026');
    const passwordRule = page.getByText(labels.passwordRule);
    await expect(passwordRule).not.toHaveCount(0);
    await page.getByRole('radio', { name: labels.female }).click();
    // The password rules disappear a moment after this press, and the fields below move up.
    await expect(passwordRule).toHaveCount(0);
    await press(labels.birthDate);
    await press(labels.done);
    await press(labels.nationality);
    await page.getByRole('textbox', { name: labels.search }).fill(labels.jordan);
    await page.getByRole('radio', { name: labels.jordan }).click();
    await press(labels.register);
    await expect(page.getByRole('heading', { name: 'Layla' })).toBeVisible();

    await page.close();
    const newPage = await context.newPage();
    await newPage.goto('/');
    await expect(newPage.getByRole('heading', { name: 'Layla' })).toBeVisible();
  });
}

test('a user enters a wrong code, and then the right one, first without a network', async ({
  page,
  context,
  gateway,
}) => {
  await openAndRequestCode(page, '501000000');
  await page.getByTestId('code_input').waitFor();
  const { code } = gateway.state.outbox[0]!;
  await page.getByTestId('code_input').fill(code === '111111' ? '222222' : '111111');
  await expect(
    page.getByText('This code is wrong or too old. Please check it, or ask for a new one.'),
  ).toBeVisible();

  await context.setOffline(true);
  await page.getByTestId('code_input').fill(code);
  await expect(page.getByTestId('login_journey_error')).toHaveText(/offline/);
  await context.setOffline(false);
  await page.getByRole('button', { name: 'Verify' }).click();
  await expect(page.getByRole('heading', { name: 'Mariam' })).toBeVisible();
});

test('a locked account stays locked after a reload', async ({ page, gateway }) => {
  const timer = page.getByTestId('blocked_account_screen_timer');
  await openAndRequestCode(page, '501000005');
  await expect(timer).toHaveText(/^14:/);

  // Ten minutes pass.
  const lock = gateway.state.codes['+971-501000005']!;
  lock.sendings = lock.sendings.map(sentAt => sentAt - 10 * 60_000);
  await page.reload();
  await page.getByRole('button', { name: 'Log in or sign up' }).click();
  await page.getByLabel('Mobile number').fill('501000005');
  await page.getByRole('button', { name: 'Continue' }).click();
  await expect(timer).toHaveText(/^0\d:/);
});

test('a user who has set up the fingerprint signs in with it', async ({ page, gateway }) => {
  await page.addInitScript(() => localStorage.setItem('biometricSensor', 'on'));
  const questions: string[] = [];
  page.on('dialog', dialog => {
    questions.push(dialog.message());
    void dialog.accept();
  });
  await openAndSignIn(page, gateway, '501000000');
  // The home page offers the fingerprint after the sign-in.
  await expect(page.getByText('Use your fingerprint?')).toBeVisible();
  await page.getByRole('button', { name: 'OK' }).click();
  // The browser's own question appears when the key has been created. It would interrupt a press on the page.
  await expect.poll(() => Object.keys(gateway.state.devices)).toHaveLength(1);
  await openSettings(page);
  await expect(page.getByRole('switch', { name: 'Log in with fingerprint or face' })).toBeChecked();

  await page.getByRole('button', { name: 'Log out' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Log out' }).click();
  await page.getByRole('button', { name: 'Log in or sign up' }).click();
  await expect(page.getByRole('heading', { name: 'Mariam' })).toBeVisible();
  expect(questions).toHaveLength(2);
  expect(gateway.state.outbox).toHaveLength(1);
});
