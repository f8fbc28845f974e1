import { expect } from '@playwright/test';
import { askForCode, enter, enterCode, openSettings, test } from './application';

interface Journey {
  choices: RegExp[];
  number: string;
  words: Record<
    | 'skip'
    | 'signIn'
    | 'number'
    | 'next'
    | 'firstName'
    | 'lastName'
    | 'email'
    | 'password'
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
    words: {
      skip: 'Skip',
      signIn: 'Log in or sign up',
      number: 'Mobile number',
      next: 'Continue',
      firstName: 'First name',
      lastName: 'Last name',
      email: 'E-mail address',
      password: 'Password',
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
    words: {
      skip: 'تخطي',
      signIn: 'تسجيل الدخول أو إنشاء حساب',
      number: 'رقم الجوال',
      next: 'متابعة',
      firstName: 'الاسم الأول',
      lastName: 'اسم العائلة',
      email: 'البريد الإلكتروني',
      password: 'كلمة المرور',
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

for (const [language, { choices, number, words }] of Object.entries(journeys)) {
  test(`somebody new registers in ${language}, and is still signed in after closing the browser`, async ({
    page,
    context,
    gateway,
  }) => {
    const press = (name: string) => page.getByRole('button', { name }).click();
    await page.goto('/');
    for (const choice of choices) await page.getByRole('radio', { name: choice }).click();
    await press(words.skip);
    await press(words.signIn);
    await page.getByLabel(words.number).fill(number);
    await page.keyboard.press('Enter');
    await enterCode(page, gateway);

    await page.getByLabel(words.firstName).fill('Layla');
    await page.getByLabel(words.lastName).fill('Al Harbi');
    await page.getByLabel(words.email).fill('layla@example.com');
    await page.getByLabel(words.password, { exact: true }).fill('Layla#2026');
    // The rules under the password go at this press, and what is below them moves up.
    await page.getByRole('radio', { name: words.female }).click();
    await press(words.birthDate);
    await press(words.done);
    await press(words.nationality);
    await page.getByRole('textbox', { name: words.search }).fill(words.jordan);
    await page.getByRole('radio', { name: words.jordan }).click();
    await press(words.register);
    await expect(page.getByRole('heading', { name: 'Layla' })).toBeVisible();

    await page.close();
    const later = await context.newPage();
    await later.goto('/');
    await expect(later.getByRole('heading', { name: 'Layla' })).toBeVisible();
  });
}

test('a wrong code, no network, then the right code', async ({ page, context, gateway }) => {
  await askForCode(page, '501000000');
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

test('a lock goes on through a reload', async ({ page, gateway }) => {
  const timer = page.getByTestId('blocked_account_screen_timer');
  await askForCode(page, '501000005');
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

test('whoever has shown this phone their finger signs in with it', async ({ page, gateway }) => {
  await page.addInitScript(() => localStorage.setItem('biometricSensor', 'on'));
  const questions: string[] = [];
  page.on('dialog', dialog => {
    questions.push(dialog.message());
    void dialog.accept();
  });
  await enter(page, gateway, '501000000');
  // The home offers it after the sign-in.
  await expect(page.getByText('Use your fingerprint?')).toBeVisible();
  await page.getByRole('button', { name: 'OK' }).click();
  await openSettings(page);
  await expect(page.getByRole('switch', { name: 'Log in with fingerprint or face' })).toBeChecked();

  await page.getByRole('button', { name: 'Log out' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Log out' }).click();
  await page.getByRole('button', { name: 'Log in or sign up' }).click();
  await expect(page.getByRole('heading', { name: 'Mariam' })).toBeVisible();
  expect(questions).toHaveLength(2);
  expect(gateway.state.outbox).toHaveLength(1);
});
