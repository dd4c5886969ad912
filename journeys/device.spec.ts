/*
 * Opens the map for choosing a place, drags its marker and, where the system fixture is set,
 * brings it back with the location button. Tiles are answered locally, so the test needs no map
 * server.
 */
import { expect, look, openPath, signIn, test } from './fixtures.ts';

const street = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 256 256"><rect width="256" height="256" fill="#eee"/><path d="M0 90h256M120 0v256" stroke="#fff" stroke-width="9"/></svg>`;

test('the map shows a place with a marker that can be moved', { tag: '@phone' }, async ({ page, system }) => {
  await page.route(/tile\.openstreetmap\.org/, (route) => route.fulfill({ contentType: 'image/svg+xml', body: street }));
  await signIn(page);
  await openPath(page, '/select-location');
  const marker = page.locator('.leaflet-marker-draggable');
  await expect(page.getByRole('textbox', { name: 'Address' })).toBeVisible();
  await expect(marker).toBeVisible();
  await expect(page.locator('.leaflet-tile-loaded').first()).toBeVisible();
  await look(page, 'select-location');
  // The start position serves both later checks. Gripped at +20 and dropped at +120, the marker
  // moves down by 100; a precision of 0 allows a deviation of under half a pixel.
  const { x, y } = (await marker.boundingBox())!;
  await page.mouse.move(x + 20, y + 20);
  await page.mouse.down();
  await page.mouse.move(x + 80, y + 120, { steps: 4 });
  await page.mouse.up();
  await expect.poll(async () => (await marker.boundingBox())!.y).toBeCloseTo(y + 100, 0);
  const here = page.getByRole('button', { name: 'Use my location' });
  // A browser does not know where that is, nor where anything else is.
  if (!system) return expect(here.or(page.getByRole('searchbox'))).toHaveCount(0);
  // Reached with system set; the marker must return to its starting height.
  await here.click();
  await expect.poll(async () => (await marker.boundingBox())!.y).toBeCloseTo(y, 0);
});
