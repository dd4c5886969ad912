import settings from '../settings/local.json' with { type: 'json' };
import { expect, look, signIn, test } from './fixtures.ts';

test('a member signs in, comes back after a reload, and signs out', async ({ page, office }) => {
  await signIn(page);
  await expect(page.getByRole('button', { name: 'Airtime' })).toBeVisible();
  await look(page, 'home');
  await page.reload();
  await page.getByRole('button', { name: 'Menu' }).click();
  const menu = page.getByRole('navigation');
  await expect(menu.getByText('Amara Okafor-Dlamini')).toBeVisible();
  await menu.getByText('E-wallet').click();
  await look(page, 'side-menu');
  await menu.getByText('Sign out').click();
  await expect(page.getByLabel('Username')).toHaveValue(settings.demoMember.number);
  await page.reload();
  await expect(page.getByRole('heading', { name: 'Sign in' })).toBeVisible();
  expect(office.reports).toEqual([]);
});

test('the form says what is missing and what the server refuses', async ({ page, expected }) => {
  expected.push(/400/);
  await page.goto('/');
  await page.getByRole('button', { name: 'Sign in' }).click();
  await expect(page.getByRole('alert')).toHaveCount(2);
  await look(page, 'sign-in-missing');
  await page.getByLabel('Username').fill(settings.demoMember.number);
  await page.getByLabel('Password', { exact: true }).fill('wrong');
  await page.getByLabel('Password', { exact: true }).press('Enter');
  await expect(page.locator('ion-toast')).toContainText('password');
  await expect(page.getByRole('button', { name: 'Sign in' })).toBeEnabled();
});
