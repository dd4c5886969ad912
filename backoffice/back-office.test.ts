/*
 * Tests the back office over real HTTP, from sign-in to vouchers, and then the rules by which
 * calls are declared. One server is started for the file and gets a fresh world before each test;
 * the last test starts a second one with calls of its own. The helpers encipher what goes out and
 * decipher what comes back, as the app would. Many tests also look at office.reports, because a
 * fault in a request has to leave a line there while an ordinary refusal must not.
 */
import assert from 'node:assert/strict';
import { after, beforeEach, test } from 'node:test';
import settings from '../settings/local.json' with { type: 'json' };
import { startBackOffice, type BackOffice } from './back-office.ts';
import { anything, envelope, envelopeError, envelopeText, file, get, header, json, open, secret, text } from './call.ts';
import { createCipher } from './cipher.ts';
import { currencies } from './world/company.ts';
import { specialMembers } from './world/special-members.ts';

/**
 * The same settings go to the server, so both sides share key and vector.
 */
const { encipher, decipher } = createCipher(settings);
const encipherJson = (value: unknown) => encipher(JSON.stringify(value));
const { number, password } = settings.demoMember;

/**
 * Port 0 takes any free port, so tests can run beside a server that is already up. The log is
 * silenced because reports are read from the list.
 */
const office = await startBackOffice({ port: 0, settings, log: () => undefined });
after(() => office.stop());
// The reset swaps the world for a new one, so a world, member or token kept from an earlier test
// is of no use.
beforeEach(() => office.reset());

const plainHeaders = { 'Content-Type': 'application/json', 'ngrok-skip-browser-warning': 'true' };
/**
 * Without a token the Authorization header is sent empty, not left out: transport calls must carry
 * it even for a guest.
 */
const headers = (token = '') => ({ ...plainHeaders, Authorization: token && `Basic ${token}` });

/**
 * An address with a leading slash gives 'api//', the mark of the transport; one without gives a
 * single slash.
 */
async function send(address: string, init: RequestInit = {}, { url }: BackOffice = office) {
  // Headers in init replace the default ones as a whole; they are not merged.
  const reply = await fetch(`${url}/api/${address}`, { headers: headers(), ...init });
  const body = await reply.text();
  // Just records are parsed. Lists and pages such as '<html>' come back as text, and the caller
  // has to deal with them.
  return { status: reply.status, body: body.startsWith('{') ? JSON.parse(body) : body };
}

function signIn(username: string, word = password) {
  // The names stand in the order of the declared example; another order would be refused with 400.
  const s = encipherJson({ username, password: word, PlayerId: null, roleId: 3 });
  return send('/Login/Token', { method: 'POST', body: JSON.stringify({ s }) });
}

/**
 * Opens the enciphered record in r. If it does not decipher, the empty text makes JSON.parse throw
 * and the test fails.
 */
const result = ({ body }: { body: { r: string } }) => JSON.parse(decipher(body.r) ?? '');

test('a login lasts from sign-in to log-out', async () => {
  // The number is sent in small letters to show that sign-in accepts either case.
  const login = result(await signIn(number.toLowerCase()));
  assert.equal(login.MemNo, number);
  const request = { headers: headers(login.Token) };
  assert.deepEqual(Object.keys(result(await send('/MyDetails/NotificationsCount', request))), ['notificationCount']);
  assert.ok((await send('/CommonUtility/GetMemberMenu', request)).body.Categories.length > 5);
  // The same call answers a guest with an empty list, so it is the login that fills the menu.
  assert.deepEqual((await send('/CommonUtility/GetMemberMenu')).body, { Categories: [] });

  const goodbye = { s: encipherJson({ username: number, id: login.CustomerId, playerId: '' }) };
  assert.equal((await send('/Login/LogOut', { ...request, method: 'POST', body: JSON.stringify(goodbye) })).status, 200);
  // Checked before the next request, which is meant to leave a report.
  assert.deepEqual(office.reports, []);
  // An ended token is a fault of the request, not a guest: it gets 401 and one line in the
  // reports.
  assert.equal((await send('/CommonUtility/GetMemberMenu', request)).status, 401);
  assert.equal(office.reports.length, 1);
});

test('a refused sign-in is no fault of the app', async () => {
  const wrong = await signIn(number, 'guess');
  // The app reads the message from the LoginError list, so its name and its single entry are part
  // of the contract.
  assert.deepEqual([wrong.status, wrong.body.errors.LoginError.length], [400, 1]);
  assert.equal((await signIn('nobody')).status, 400);
  // The password is right here, and the closed account is what turns the member away.
  assert.equal((await signIn(specialMembers.closed.number)).status, 410);
  assert.equal(result(await signIn(specialMembers.newPassword.number)).IsChangePassword, true);
  assert.equal(result(await signIn(specialMembers.french.number)).SelectedLanguageId, 2);
  // Refusals are returned by the handler and not thrown, so none of these attempts may show up as
  // a report.
  assert.deepEqual(office.reports, []);
});

test('an uploaded file is kept, unless it is too large or of a wrong kind', async () => {
  const upload = async (bytes: number, type: string) => {
    const body = new FormData();
    body.append('file', new File([new Uint8Array(bytes)], 'proof.jpeg', { type }));
    // Empty headers let fetch write its own multipart Content-Type with the boundary. The defaults
    // would announce JSON.
    return (await send('/Customers/UploadBankTransfer', { method: 'POST', headers: {}, body })).body;
  };
  const { ResponseStatus, r } = await upload(5, 'image/jpeg');
  // Here r is a plain path below the site root, so it is fetched without the api prefix of send.
  const stored = await fetch(`${office.url}/${r}`);
  assert.deepEqual([ResponseStatus, stored.headers.get('Content-Type'), (await stored.blob()).size], [true, 'image/jpeg', 5]);
  // The name still ends in .jpeg, so it is the type that decides.
  assert.equal((await upload(5, 'image/png')).ResponseStatus, false);
  // This is 5,242,880 bytes, with a type that was accepted above, so the size alone is the reason.
  assert.equal((await upload(5 * 1024 ** 2, 'image/jpeg')).ResponseStatus, false);
});

test('there is a training file of each kind, for the app to show or to play', async () => {
  // Entries count from 0 and files from 1: doc is document-1.doc and mp3 is document-8.mp3. The
  // kind is the assertion's message, to tell which file is missing.
  for (const [at, kind] of ['doc', 'ppt', 'pdf', 'png', 'xls', 'txt', 'mp4', 'mp3'].entries()) {
    assert.equal((await fetch(`${office.url}/training/document-${at + 1}.${kind}`)).status, 200, kind);
  }
});

test('a one-time code is good once, and no reply holds it', async () => {
  const { Token, CustomerId } = result(await signIn(number));
  const reply = await send('/Login/ReSendChangePasswordOTP', {
    method: 'POST',
    headers: headers(Token),
    body: JSON.stringify({ c: encipher(String(CustomerId)) }),
  });
  const { codes } = office.world;
  // The code is taken from the world, as the reply must not give it away.
  const code = codes.latest;
  assert.match(code, /^\d{6}$/);
  assert.ok(!decipher(reply.body.r)?.includes(code));
  // A seventh digit makes it wrong. The failed tries here and below must not use the code up, or
  // the last line would fail.
  assert.equal(codes.check('login password', number, code + '0'), false);
  assert.equal(codes.check('profile', number, code), false);
  // The list is evaluated from left to right: the first check succeeds and spends the code, the
  // second finds it gone.
  assert.deepEqual([codes.check('login password', number, code), codes.check('login password', number, code)], [true, false]);
});

test('countries lead to their states, and these to their cities', async () => {
  // These replies are lists, which send leaves as text, so they are parsed here.
  const list = async (address: string) => JSON.parse((await send(address)).body) as { id: number; name: string }[];
  const { AvailableCountries } = result(await send('/Customers/AddressAdd')).Address;
  const nepal = AvailableCountries.find(({ Text }: { Text: string }) => Text === 'Nepal').Value;
  const states = await list(`/CommonUtility/GetStatesByCountryId?countryId=${nepal}&addSelectStateItem=true`);
  const gandaki = states.find(({ name }) => name === 'Gandaki');
  const cities = await list(`/CommonUtility/GetCitiesByStateId?StateProvinceId=${gandaki?.id}`);
  // The request for a select item puts a row with id 0 before the real states. The cities are
  // compared in order, with 'Other' at the end.
  assert.deepEqual([states[0].id, cities.map(({ name }) => name)], [0, ['Pokhara', 'Gorkha', 'Other']]);
});

test('what a member changes stays until the reset', async () => {
  const { Token } = result(await signIn(number));
  const chosen = { SelectedLanguageId: 2, SelectedCurrencyId: 2, MemberPushNotificationStatus: false };
  await send('/CommonUtility/UpdateMemberAppSetting', { method: 'POST', headers: headers(Token), body: JSON.stringify(chosen) });
  // Picks three values from the sign-in record, so that before and after can be compared as short
  // lists.
  const settingsOf = ({ SelectedLanguageId, SelectedCurrencyId, NotificationStatus }: Record<string, unknown>) =>
    [SelectedLanguageId, SelectedCurrencyId, NotificationStatus];
  // A second sign-in reads the member afresh, which shows that the change was kept in the world
  // and not just echoed.
  assert.deepEqual(settingsOf(result(await signIn(number))), [2, 2, false]);
  office.reset();
  // The reset also ends the earlier login, so this needs a new sign-in.
  assert.deepEqual(settingsOf(result(await signIn(number))), [1, 1, true]);
});

test('whoever shows in the tree can be opened, found and counted, also whom others have brought in', async () => {
  const { Token, MemId } = result(await signIn(specialMembers.french.number));
  const ask = (address: string) => send(address, { headers: headers(Token) });
  // The member asked for comes first. Places that are null or have no MemId are empty and drop
  // out.
  const [own, ...below] = result(await ask(`/MyNetwork/BinaryTreeView?memId=${MemId}`)).filter((place: { MemId?: number } | null) => place?.MemId);
  // Makes sure that the tree holds at least one person whose sponsor is not shown in it; without
  // one, the loop below would not cover that case.
  assert.ok(below.some(({ SponsorMemNo }: { SponsorMemNo: string }) => !below.concat(own).some(({ MemNo }: { MemNo: string }) => MemNo === SponsorMemNo)));
  for (const { MemId: id, MemNo } of below) {
    // Opening a place makes that person the first of the new tree.
    assert.equal(result(await ask(`/MyNetwork/BinaryTreeView?memId=${id}`))[0].MemNo, MemNo);
    assert.equal(result(await ask(`/CommonUtility/SearchTermAutoComplete?term=${MemNo}`)).length, 1);
  }
  // The dashboard has to count the same people as the two sides of the tree together.
  assert.equal(result(await ask('/Dashboard/DashboardDetail')).hightlightModel.DownlineCount, own.LeftCount + own.RightCount);
});

test('a voucher adds up as it is written, in any currency, and goes on where the last one ended', async () => {
  const { Token } = result(await signIn(number));
  // Changed directly in the world, after sign-in, so that the amounts are converted and rounding
  // gets a chance to go wrong.
  office.world.members.find((member) => member.number === number)!.currency = currencies[1];
  // Adds in whole cents to avoid errors of floating point: '$1,234.50' becomes 123450. Without
  // texts the sum is 0.
  const sum = (...texts: string[]) => texts.reduce((total, text) => total + Math.round(Number(text.replace(/[$,]/g, '')) * 100), 0);
  let next: Record<string, string> | undefined;
  // Goes backwards through 26 payouts, so next is always the voucher that follows in time.
  for (let payout = 118; payout >= 93; payout--) {
    const voucher = result(await send(`/MyCommission/CommissionVoucher?typeId=1&dtCode=P${payout}`, { headers: headers(Token) }));
    const lines = (list: { Value: string }[]) => list.map(({ Value }) => Value);
    const [earned, taken] = [lines(voucher.AmountEarningDetails), lines(voucher.AmountDeductionDetails)];
    // The last line of the list is the total of those before it.
    assert.equal(sum(...earned.slice(0, -1)), sum(earned.at(-1)!));
    // Uses slice(-1) where the line above uses at(-1), because there may be no deductions at all:
    // both sides are then 0.
    assert.equal(sum(...taken.slice(0, -1)), sum(...taken.slice(-1)));
    // What is paid plus what is deducted gives the earnings.
    assert.equal(sum(voucher.amtPayable, ...taken.slice(-1)), sum(earned.at(-1)!));
    assert.equal(sum(voucher.amtPayable, voucher.broughtForward), sum(voucher.NetAmount, voucher.carriedForward));
    // Each row has to add up across: left and right make the total, for instance bfLeft + bfRight
    // = bfTotal.
    for (const row of ['bf', 'new', 'Total', 'Paid', 'cf']) assert.equal(sum(voucher[row + 'Left'], voucher[row + 'Right']), sum(voucher[row + 'Total']));
    for (const side of ['Left', 'Right', 'Total']) {
      // Each column has to add up downwards: brought forward plus new equals paid plus carried
      // forward.
      assert.equal(sum(voucher['bf' + side], voucher['new' + side]), sum(voucher['Paid' + side], voucher['cf' + side]));
      // What one voucher carries forward, the following one brings in. The newest has no follower
      // yet, so it is compared with itself.
      assert.equal(voucher['cf' + side], next?.['bf' + side] ?? voucher['cf' + side]);
    }
    assert.equal(voucher.carriedForward, next?.['broughtForward'] ?? voucher.carriedForward);
    next = voucher;
  }
});

test('labels come in the language asked for, under the keys asked for', async () => {
  // The address has a single slash, so the request goes past the transport and must not carry
  // Authorization; the default headers would be refused.
  const ask = (LanguageId: number | null, LabelNames: string[]) =>
    send('CommonUtility/GetLabels', {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify({ LanguageId, LabelNames }),
    });
  // The key comes back just as it was asked for, with its capitals and the space at the end, so
  // that the app can find it again.
  assert.deepEqual((await ask(2, ['APP.menu.home '])).body, { LanguageLabels: [{ key: 'APP.menu.home ', value: 'Accueil' }] });
  // Without a language the labels are English. An unknown key is left out of the reply and noted
  // in the reports instead.
  const english = await ask(null, ['app.menu.home', 'no.such.key']);
  assert.deepEqual(english.body, { LanguageLabels: [{ key: 'app.menu.home', value: 'Home' }] });
  assert.match(office.reports.join(), /no\.such\.key/);
});

test('faults play until mended, or as often as they should', async () => {
  const address = '/CommonUtility/GetAppLoadInformation';
  // The action alone is enough as a name here; the second fault below names the controller too.
  office.fault('GetAppLoadInformation', { status: 502, body: '<html>' });
  assert.deepEqual(await send(address), { status: 502, body: '<html>' });
  // A fault without a number of times goes on playing until it is mended.
  assert.equal((await send(address)).status, 502);
  office.mend();
  assert.equal((await send(address)).body.ServiceStatus, true);
  office.fault('CommonUtility/GetAppLoadInformation', { drop: true, times: 1 });
  // A dropped connection gives no status at all, so fetch itself rejects.
  await assert.rejects(send(address));
  // With times at 1 the fault has played out, and the call works without mending.
  assert.equal((await send(address)).status, 200);
});

test('calls work as declared, and only so', async (context) => {
  // Sends back what the handler received, so each expected value shows the fields after
  // deciphering and comparison.
  const echo = (data: unknown) => envelope(data);
  // One call for each way of declaring fields or replies. They take the place of the real areas,
  // so the rules are tested apart from any business.
  const calls = [
    open.get('/Try/Query', { start: '', term: text }, echo),
    open.post('/Try/Body', { s: json({ id: 0, name: '', more: anything<unknown>() }), c: text, rows: [] as number[] }, echo),
    open.post('/Try/Nothing', {}, echo),
    open.get('/Reviews/:id', { id: '' }, echo),
    open.post('Try/Upload', { Receipt: header, reqbody: json({ amount: 0 }), file }, (data) => envelope({ ...data, file: data.file.size })),
    get('/Try/Member', {}, echo),
    open.get('/Try/Text', {}, () => ({ ...envelopeText('Done'), c: secret(5), b: '₹' })),
    open.get('/Try/Error', {}, () => envelopeError('Not enough money')),
    open.get('/Try/Broken', {}, () => Promise.reject(new Error('out of order'))),
  ];
  // A server of its own keeps these calls and their reports away from the shared one.
  const trial = await startBackOffice({ port: 0, settings, calls, log: () => undefined });
  context.after(() => trial.stop());

  // Escaped because a plus sign in a query would be read as a space, which would spoil an
  // enciphered text.
  const term = encodeURIComponent(encipher('a+b'));
  // The null stands for a text, since plain fields accept it; the list in more shows that anything
  // goes there.
  const body = { s: encipherJson({ id: 5, name: null, more: [1] }), c: encipher('x'), rows: [7] };
  // The file's part takes its name from the caller: 'file' fits the declaration and 'image' breaks
  // it. The header is declared first and the form's parts follow in the order of appending.
  const form = (name: string) => {
    const parts = new FormData();
    parts.append('reqbody', encipherJson({ amount: 3 }));
    parts.append(name, new Blob(['12345']), 'receipt.jpeg');
    return { headers: { Receipt: 'a.jpeg' }, body: parts };
  };
  // Headers in more win over the usual ones, which lets a case spoil a single header.
  const posted = (value: unknown, more?: object) => ({ headers: { ...headers(), ...more }, body: JSON.stringify(value) });

  // Requests that must pass, with the data their handler should see. Undefined stands for a plain
  // GET.
  const right: [address: string, init: RequestInit | undefined, data: unknown][] = [
    [`/Try/Query?start=&term=${term}`, undefined, { start: '', term: 'a+b' }],
    ['/Try/Body', posted(body), { s: { id: 5, name: null, more: [1] }, c: 'x', rows: [7] }],
    ['/Try/Nothing', { headers: headers(settings.guestToken) }, {}],
    ['/Reviews/57', undefined, { id: '57' }],
    ['Try/Upload', form('file'), { Receipt: 'a.jpeg', reqbody: { amount: 3 }, file: 5 }],
  ];
  for (const [address, init, data] of right) {
    // A case with an init is sent as POST, one without as GET. The address is the message when a
    // case fails.
    assert.deepEqual(result(await send(address, init && { method: 'POST', ...init }, trial)), data, address);
  }
  // A message is enciphered as it stands and a secret value as JSON, so 5 becomes '5'. Fields
  // outside of a secret stay clear.
  assert.deepEqual((await send('/Try/Text', undefined, trial)).body, { e: '', r: encipher('Done'), c: encipher('5'), b: '₹' });
  // An error still brings an enciphered null, because the app heeds the text only beside a result
  // that is not empty.
  assert.deepEqual((await send('/Try/Error', undefined, trial)).body, { e: 'Not enough money', r: encipher('null') });
  assert.deepEqual(trial.reports, []);

  // Each request breaks one rule, and the pattern is looked for in the report. The 404 cases
  // include a right address with the wrong verb or without the second slash.
  const wrong: [address: string, init: RequestInit | undefined, status: number, report: RegExp][] = [
    ['/Try/Unknown', undefined, 404, /no such/],
    ['/Try/Body', undefined, 404, /no such/],
    ['Try/Body', posted(body), 404, /no such/],
    [`/Try/Query?term=${term}&start=`, undefined, 400, /\[start, term\], not \[term, start\]/],
    ['/Try/Query?start=0&term=clear', undefined, 400, /term does not decipher/],
    ['/Try/Nothing', posted({ s: '' }), 400, /\[\], not \[s\]/],
    ['/Try/Body', posted({ ...body, l: 1 }), 400, /not \[s, c, rows, l\]/],
    ['/Try/Body', posted({ ...body, rows: {} }), 400, /rows should be a list/],
    ['/Try/Body', posted({ ...body, s: encipher('{"id"') }), 400, /s is not JSON/],
    ['/Try/Body', posted({ ...body, s: encipherJson({ id: '5', name: '', more: 0 }) }), 400, /id should be a number/],
    ['/Try/Body', posted(body, { 'ngrok-skip-browser-warning': '' }), 400, /ngrok/],
    ['/Try/Body', { headers: plainHeaders }, 400, /Authorization is missing/],
    ['Try/Upload', form('image'), 400, /not \[Receipt, reqbody, image\]/],
    ['/Try/Member', undefined, 401, /sign in/],
    ['/Try/Broken', undefined, 500, /out of order/],
  ];
  for (const [address, init, status, report] of wrong) {
    assert.equal((await send(address, init && { method: 'POST', ...init }, trial)).status, status, address);
    // Taking the reports out with splice empties the list, so each pattern meets the lines of its
    // own request and not those of earlier ones.
    assert.match(trial.reports.splice(0).join(), report);
  }
});
