import type { Page } from '@playwright/test';
import type { Fault } from '../backoffice/faults.ts';
import { balanceOf } from '../backoffice/world/wallet.ts';
import { money } from '../backoffice/world/company.ts';
import { specialMembers } from '../backoffice/world/special-members.ts';
import settings from '../settings/local.json' with { type: 'json' };
import { expect, look, openPath, signIn, test } from './fixtures.ts';

const waiting = (page: Page) => page.getByRole('status', { name: 'Loading' });
const link = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

async function openDashboard(page: Page, member?: string): Promise<void> {
  await signIn(page, member);
  await page.getByRole('button', { name: 'Menu' }).click();
  await page.getByRole('navigation').getByText('Dashboard').click();
}

test('the dashboard tells where the member stands', async ({ page, office }) => {
  await openDashboard(page);
  const { wallet, members } = office.world;
  const member = members.find(({ number }) => number === settings.demoMember.number)!;
  await expect(page.getByRole('button', { name: 'E-wallet balance' })).toContainText(money(balanceOf(member, wallet), member.currency));
  await expect(page.getByRole('heading', { name: `${member.name} (${member.number})` })).toBeVisible();
  await expect(page.getByRole('heading', { name: 'My awards' })).toBeVisible();
  await expect(page.getByRole('img', { name: 'Qualified', exact: true })).toHaveCount(2);
  await expect(page.getByRole('button', { name: /^Notifications, \d+/ })).toBeVisible();
  await look(page, 'dashboard');
});

test('a newcomer finds an empty dashboard, not a broken one', async ({ page }) => {
  await openDashboard(page, specialMembers.newcomer.number);
  await expect(page.getByRole('button', { name: 'KYC documents' })).toContainText('Pending');
  await expect(page.getByText('Nothing to show here.')).toBeVisible();
  await expect(page.getByRole('heading', { name: 'My awards' })).toBeHidden();
  await look(page, 'dashboard-newcomer');
});

const failures: [string, Fault, says: string, goesOn: boolean][] = [
  ['a refusal', { body: { e: 'Closed for today', r: 'x' } }, 'Closed for today', false],
  ['an HTTP error', { status: 500, body: { errors: { server_error: ['Out of order'] } } }, 'Out of order', true],
  ['a failure without lists', { status: 500, body: 'Out of order' }, 'Out of order', true],
  ['what cannot be deciphered', { body: { e: '', r: 'AAAA' } }, 'Server Error!', true],
];

for (const [name, fault, says, goesOn] of failures) {
  test(`the dashboard after ${name}`, async ({ page, office }) => {
    office.fault('DashboardDetail', fault);
    await openDashboard(page);
    await expect(page.locator('ion-toast')).toContainText(says);
    await expect(waiting(page)).toBeVisible({ visible: !goesOn });
    await expect(link(page, 'New members')).toBeVisible({ visible: goesOn });
  });
}

test('the dashboard loads without its texts and the side menu', async ({ page, office, expected }) => {
  expected.push(/^Label key shown/);
  await signIn(page);
  office.fault('GetLabels', { status: 500 });
  office.fault('GetMemberMenu', { status: 500 });
  await openPath(page, '/dashboard');
  await expect(page.getByText('₹').first()).toBeVisible();
});
