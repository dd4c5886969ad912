import { specialMembers } from '../backoffice/world/special-members.ts';
import { button, choose, choosePlace, demoMember, expect, hold, look, open, openPath, scrollToEnd, signIn, test, toast } from './fixtures.ts';

test('the address book: one more address, another one changed', async ({ page, office }) => {
  await signIn(page);
  await openPath(page, '/my-address');
  const card = (text: string) => open(page).locator('app-record-card').filter({ hasText: text });
  await expect(card('Default')).toHaveCount(1);
  await look(page, 'my-address');

  await button(page, 'Add address').click();
  const field = (name: string) => open(page).getByRole('textbox', { name, exact: true });
  await field('First name').fill('Amara');
  await field('Last name').fill('Okafor');
  await field('E-mail').fill('amara@mail.example');
  await field('Address').fill('1 Orchard Boulevard');
  await field('Postal code').fill('238823');
  await field('Phone number').fill('+65 6555 0142');
  await button(page, 'Save').click();
  await expect(open(page).getByRole('alert')).toHaveCount(4);
  await field('E-mail').fill('amara@mail.test');
  await choosePlace(page, 'Country', 'Singapore');
  await expect(field('State or province')).toHaveCount(0);
  await field('City').fill('Singapore');
  await look(page, 'add-address');
  await button(page, 'Save').dblclick();
  await toast(page, 'The address has been added.');
  await expect(card('1 Orchard Boulevard, Singapore - 238823, Singapore')).toHaveCount(1);

  await open(page).getByRole('button', { name: /^Edit address .*Harbour Square/ }).click();
  await expect(field('City')).not.toHaveValue('');
  await field('State or province').click();
  await toast(page, 'Please Select Country');
  await field('Address line 2').fill('Unit 5');
  await open(page).getByRole('checkbox', { name: 'Use as default address' }).click();
  await look(page, 'edit-address');
  await button(page, 'Save').click();
  await expect(card('Default')).toContainText('12 Harbour Square, Unit 5');
  const { customerId } = demoMember(office);
  expect(office.world.addresses.filter((address) => address.customerId === customerId)).toHaveLength(4);
});

test('orders: from the list to a parcel, its invoice and what goes back', async ({ page, office }) => {
  await signIn(page);
  await openPath(page, '/order-list');
  await expect(open(page).locator('app-record-card')).toHaveCount(10);
  await look(page, 'order-list');
  await scrollToEnd(page);
  const orders = office.world.orders.filter(({ member }) => member === demoMember(office));
  await expect(open(page).locator('app-record-card')).toHaveCount(orders.length);
  const { id, lines } = orders.findLast(({ status }) => status === 'Completed')!;
  const product = office.world.products.find(({ attributes }) => attributes.some(({ name }) => name.en === 'Choose your teas'))!;
  Object.assign(lines[0], { product, choices: product.attributes.flatMap(({ values }) => values.slice(0, 1)) });
  await open(page).locator('app-record-card').filter({ hasText: String(id) }).getByRole('button').click();
  await expect(open(page).getByRole('heading', { name: `No. ${id}` })).toBeVisible();
  await look(page, 'order-details');
  await button(page, 'Shipment').click();
  await button(page, /^Products/).click();
  await expect(open(page).getByText('Choose your teas: Masala')).toBeVisible();
  await look(page, 'order-details-open');

  await button(page, /^Shipment number/).first().click();
  await button(page, /^Shipped Product/).click();
  await look(page, 'shipment');
  const downloads: string[] = [];
  page.on('download', (download) => downloads.push(download.suggestedFilename()));
  const answer = await hold(page, /GetOrderPdfInvoice/);
  await button(page, 'Invoice').dblclick();
  await expect(page.locator('ion-loading')).toBeVisible();
  answer();
  await page.getByRole('button', { name: 'Okay' }).click();
  await expect.poll(() => downloads).toEqual([expect.stringContaining('Invoice')]);
  await button(page, 'Back').click();

  await button(page, 'Return items').click();
  await button(page, 'Return items').nth(1).click();
  await button(page, 'Send return request').click();
  await expect(open(page).getByRole('alert')).toHaveText('Please select Return reason');
  await choose(page, 'Reason', 'The product is damaged');
  await button(page, 'Send return request').click();
  await toast(page, 'Please choose what you want to return.');
  await choose(page, 'Quantity to return', '1');
  await look(page, 'order-return');
  await button(page, 'Send return request').dblclick();
  await expect(page.getByText('Your return request has been sent.')).toBeVisible();
  await page.getByRole('button', { name: 'Close' }).click();
  await expect(page).toHaveURL(/order-list$/);
  expect(office.world.returns.filter(({ status }) => status === 'Pending')).toHaveLength(1);

  await openPath(page, '/return-order-history');
  await expect(open(page).locator('app-record-card').first()).toContainText('Pending');
  await look(page, 'return-order-history');
});

test('a return whose answer is lost is sent once, and shows in the list', async ({ page, office }) => {
  await signIn(page);
  const { id } = office.world.orders.findLast(({ member, status }) => member === demoMember(office) && status === 'Completed')!;
  await openPath(page, `/order-return;id=${id}`);
  await choose(page, 'Reason', 'The product is damaged');
  await choose(page, 'Quantity to return', '1');
  office.fault('ReturnRequestSubmit', { drop: 'late' });
  await button(page, 'Send return request').click();
  await expect(page.getByRole('alertdialog')).toContainText('may have been done');
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(open(page).locator('app-record-card').first()).toContainText('Pending');
  expect(office.world.returns.filter(({ status }) => status === 'Pending')).toHaveLength(1);
});

test('what cannot be had is asked for again; a member without orders has none', async ({ page, office }) => {
  await signIn(page, specialMembers.newcomer.number);
  for (const [path, action] of [['order-list', 'orders'], ['my-address', 'Addresses'], ['return-order-history', 'CustomerReturnRequests']]) {
    office.fault(action, { status: 500, times: 1 });
    await openPath(page, `/${path}`);
    await button(page, 'Try again').click();
    await expect(open(page).locator('no-record-found')).toBeVisible();
  }
  for (const path of ['order-details', 'shipments', 'shipment-order-tracking', 'order-return']) {
    await openPath(page, `/${path}`);
    await expect(page).toHaveURL(/order-list$/);
  }
});

test('an order shows without its texts too', async ({ page, office, expected }) => {
  expected.push(/Label key shown/);
  await signIn(page);
  office.fault('GetLabels', { status: 500 });
  await openPath(page, '/order-list');
  await open(page).locator('app-record-card').first().getByRole('button').click();
  await expect(open(page).locator('app-postal-address').first()).toContainText('Lake View');
});
