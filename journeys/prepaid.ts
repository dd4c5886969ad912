import type { Page } from '@playwright/test';
import type { BackOffice } from '../backoffice/back-office.ts';
import { balanceOf } from '../backoffice/world/wallet.ts';
import { demoMember, expect } from './fixtures.ts';

export const balance = (office: BackOffice) => balanceOf(demoMember(office), office.world.wallet);

/** What the last look at a purchase tells of it, line by line. */
export const lines = (page: Page) => page.locator('app-recharge-make-payment').getByRole('definition');

/** On the sheet that a payment opens. */
export async function enterWalletPassword(page: Page, password = '1234'): Promise<void> {
  await page.getByLabel('E-wallet password').fill(password);
  await page.getByLabel('E-wallet password').press('Enter');
  await expect(page.locator('ion-modal')).toHaveCount(0);
}

/** Pays from the e-wallet what the pay screen shows. */
export async function payByWallet(page: Page): Promise<void> {
  const pay = page.locator('app-recharge-make-payment').getByRole('button', { name: 'Make payment' });
  await pay.click();
  await expect(page.getByRole('dialog', { name: 'Make payment' })).toBeVisible();
  await enterWalletPassword(page);
  await expect(page.getByText('Password entered')).toBeVisible();
  await pay.dblclick();
  await expect(page.getByText('Your purchase was successful')).toBeVisible();
}
