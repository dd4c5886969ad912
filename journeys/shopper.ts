/*
 * Steps shared by shop journeys: entering without signing in, and finding tiles and headings on
 * the open page.
 */
import type { Locator, Page } from '@playwright/test';
import { expect, open, openPath } from './fixtures.ts';

export const title = (page: Page, text: string) => expect(open(page).getByRole('heading', { level: 1, name: text })).toBeVisible();

/** The product's first tile; the shop's home may show it twice. */
export const tile = (page: Page, name: string): Locator => open(page).locator('app-product-list-item:visible').filter({ hasText: name }).first();

/**
 * Waiting for the sign-in form makes sure the application has started before the path changes.
 */
export async function enterAsGuest(page: Page): Promise<void> {
  await page.goto('/');
  await expect(page.getByLabel('Username')).toBeVisible();
  await openPath(page, '/home');
}
