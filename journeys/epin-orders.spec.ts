import type { Page } from '@playwright/test';
import type { BackOffice } from '../backoffice/back-office.ts';
import { demoMember, expect, look, openPath, scrollToEnd, signIn, test } from './fixtures.ts';

/** The member has both passwords, and enters that of the e-pins on the first screen that asks for it. */
async function openEpins(page: Page, office: BackOffice, path: string): Promise<void> {
  Object.assign(demoMember(office), { pinPassword: '1234', walletPassword: '4321' });
  await signIn(page);
  await openPath(page, path);
  await page.getByLabel('Enter your password').fill('1234');
  await page.getByRole('button', { name: 'Log in' }).click();
}

test('each tab has its own orders, and only an applied filter narrows them', async ({ page, office }) => {
  await openEpins(page, office, '/epin-detail-report');
  const own = office.world.pinOrders.filter(({ member }) => member === demoMember(office)).reverse();
  const numbers = (status: string) => own.filter((order) => order.status === status).map(({ id }) => `#${id}`);
  const heads = page.locator('app-record-card [head]');
  await expect(heads).toHaveText(numbers('Pending'));
  await page.getByText('Completed').click();
  await expect(async () => {
    await scrollToEnd(page);
    await expect(heads).toHaveText(numbers('Complete'), { timeout: 300 });
  }).toPass({ intervals: [50] });
  await look(page, 'epin-orders');

  const [, wanted] = own.filter(({ status }) => status === 'Complete');
  await page.getByRole('button', { name: 'Filter' }).click();
  await page.getByLabel('Trader name').fill('nobody');
  await page.getByRole('button', { name: 'Apply' }).click();
  await page.getByLabel('Trader name').fill('');
  await page.getByLabel('Number').fill(String(wanted.id));
  await look(page, 'epin-orders-filter');
  await page.getByRole('button', { name: 'Apply' }).click();
  await expect(heads).toHaveText([`#${wanted.id}`]);
  await page.getByRole('button', { name: 'View details' }).click();
  await expect(page.getByRole('heading', { name: 'Order details' })).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).click();
  await expect(heads).toHaveText([`#${wanted.id}`]);
  await page.getByText('Rejected').click();
  await expect(page.getByText('Nothing to show here.')).toBeVisible();

  await page.getByRole('button', { name: 'Filter, in force' }).click();
  await page.getByLabel('Number').fill('1');
  await page.getByRole('button', { name: 'Close' }).click();
  await page.getByText('Completed').click();
  await expect(heads).toHaveText([`#${wanted.id}`]);
  await page.locator('ion-refresher').dispatchEvent('ionRefresh');
  await expect(heads).toHaveCount(10);
});
