import type { Locator, Page } from '@playwright/test';
import { expect, openPath } from './fixtures.ts';

/** The screen on top. */
export const open = (page: Page): Locator => page.locator('ion-router-outlet > .ion-page:not(.ion-page-hidden, .ion-page-invisible)');
export const button = (page: Page, name: string | RegExp): Locator => open(page).getByRole('button', { name, exact: true });
export const title = (page: Page, text: string) => expect(open(page).getByRole('heading', { level: 1, name: text })).toBeVisible();
export const toast = (page: Page, text: string) => expect(page.locator('ion-toast').filter({ hasText: text })).toBeVisible();

/** The product's first tile; the shop's home may show it twice. */
export const tile = (page: Page, name: string): Locator => open(page).locator('app-product-list-item:visible').filter({ hasText: name }).first();

export async function enterAsGuest(page: Page): Promise<void> {
  await page.goto('/');
  await expect(page.getByLabel('Username')).toBeVisible();
  await openPath(page, '/home');
}
