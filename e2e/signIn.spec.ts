import { expect } from '@playwright/test';
import { askForCode, test } from './application';

test('somebody new registers in Arabic, and is still signed in after closing the browser', async ({
  page,
  context,
  gateway,
}) => {
  await page.goto('/');
  await page.getByRole('radio', { name: 'Saudi Arabia' }).click();
  await page.getByRole('radio', { name: 'عربي', exact: true }).click();
  await page.getByRole('button', { name: 'تخطٍّ' }).click();
  await page.getByRole('button', { name: 'تسجيل الدخول أو إنشاء حساب' }).click();
  await page.getByLabel('رقم الجوال').fill('٥٥١٠٠٠٠٠١');
  await page.getByRole('button', { name: 'متابعة' }).click();
  await page.getByTestId('code_input').waitFor();
  await page.getByTestId('code_input').fill(gateway.state.outbox[0]!.code);

  await page.getByLabel('الاسم الأول').fill('Layla');
  await page.getByLabel('اسم العائلة').fill('Al Harbi');
  await page.getByLabel('البريد الإلكتروني').fill('layla@example.com');
  await page.getByLabel('كلمة المرور', { exact: true }).fill('Layla#2026');
  // The rules under the password go at this press, and what is below them moves up.
  await page.getByRole('radio', { name: 'أنثى' }).click();
  await page.getByRole('button', { name: 'تاريخ الميلاد' }).click();
  await page.getByRole('button', { name: 'تم' }).click();
  await page.getByRole('button', { name: 'الجنسية' }).click();
  await page.getByRole('textbox', { name: 'بحث' }).fill('الأردن');
  await page.getByRole('radio', { name: 'الأردن' }).click();
  await page.getByRole('button', { name: 'إنشاء الحساب' }).click();
  await expect(page.getByText('Layla Al Harbi')).toBeVisible();

  await page.close();
  const later = await context.newPage();
  await later.goto('/');
  await expect(later.getByText('Layla Al Harbi')).toBeVisible();
});

test('a wrong code, no network, then the right code', async ({ page, context, gateway }) => {
  await askForCode(page, '501000000');
  await page.getByTestId('code_input').waitFor();
  const { code } = gateway.state.outbox[0]!;
  await page.getByTestId('code_input').fill(code === '111111' ? '222222' : '111111');
  await expect(page.getByText('This code is wrong or too old.')).toBeVisible();

  await context.setOffline(true);
  await page.getByTestId('code_input').fill(code);
  await expect(page.getByText('Something went wrong. Please try again.')).toBeVisible();
  await context.setOffline(false);
  await page.getByRole('button', { name: 'Verify' }).click();
  await expect(page.getByText('Mariam Al Mazrouei')).toBeVisible();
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
  await expect(timer).toHaveText(/^04:/);
});
