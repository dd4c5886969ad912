/*
 * Runs uploads from a service method down to a stubbed `fetch`, so that what is asserted is the
 * request as it would leave the app and the outcome read from the reply. A small service built on
 * `ServerCalls` stands for ordinary uploads, `FileService` for one that guests may send too. Both
 * read the login from the one `Values` object, which a test changes before it sends. The last test
 * needs no request and inspects the built form directly.
 */
import { TestBed } from '@angular/core/testing';
import { guestToken } from '../../../../settings/local.json';
import { ChosenFile } from '../device/chosen-file';
import { FileService } from '../device/file-service';
import { fakeNavigator } from '../navigation/navigator-fake';
import { Values } from '../state/values';
import { StringDecryption } from './cipher';
import { ServerCalls } from './server-calls';
import { receiptUpload, stored, uploadForm } from './upload';

class Documents extends ServerCalls {
  readonly keep = this.upload(stored, (file: File, name: string, number: string) => ({ address: '/Documents', file, headers: { fileName: file.name, name, number } }));
}

/**
 * The quotes and the line break in the name exercise the cleaning of headers and form; the content
 * is four bytes long, which the size check below relies on.
 */
const picture = new ChosenFile(new Blob(['jpeg']), 'a "b"\n.jpeg', 'image/jpeg', 'file:///cache/1.jpeg');

describe('uploads', () => {
  const instead = vi.fn();
  const send = vi.fn<typeof fetch>();
  let values: Values;
  let documents: Documents;

  beforeEach(() => {
    instead.mockClear();
    // A body can be read only once, so each call gets a new `Response`. The reset also drops
    // one-time replies left over from an earlier test.
    send.mockReset().mockImplementation(async () => new Response('{"e":"","cid":7}'));
    vi.stubGlobal('fetch', send);
    TestBed.configureTestingModule({ providers: [fakeNavigator({ instead })] });
    values = TestBed.inject(Values);
    // The fields of `ServerCalls` call `inject`, which throws outside an injection context.
    documents = TestBed.runInInjectionContext(() => new Documents());
  });
  afterEach(() => vi.unstubAllGlobals());

  const headers = () => send.mock.lastCall?.[1]?.headers as Record<string, string>;

  it('carry typed text in their headers without control characters, and encoded where a header cannot hold it', async () => {
    await documents.keep(picture, 'Pièce d’identité 😀', 'A-1 50%\r\nX: y');
    // `%` is printable ASCII and stays as typed, so "50%" is not encoded. Without its line break,
    // "X: y" cannot become a header of its own.
    expect(headers()).toEqual({
      fileName: 'a "b".jpeg',
      name: 'Pi%C3%A8ce d%E2%80%99identit%C3%A9 %F0%9F%98%80',
      number: 'A-1 50%X: y',
    });
  });

  // The last two columns are the `Authorization` expected from an upload open to guests and from
  // one without `forGuests`. In the third row `isLoggedIn` decides, so the leftover token is
  // ignored.
  it.each([
    ['a member', true, 'secret', 'Basic secret', 'Basic secret'],
    ['a guest', false, '', `Basic ${guestToken}`, undefined],
    ['a guest on a phone that still has the token of an ended login', false, 'dead', `Basic ${guestToken}`, undefined],
  ])('of %s show the right login', async (_, isLoggedIn, loginToken, open, membersOnly) => {
    Object.assign(values, { isLoggedIn, loginToken });
    await TestBed.inject(FileService).uploadPaymentFile(picture);
    expect(headers()['Authorization']).toBe(open);
    await documents.keep(picture, '', '');
    expect(headers()['Authorization']).toBe(membersOnly);
  });

  it('answer what was stored, or why it was not, and end the login like any call', async () => {
    const upload = () => documents.keep(picture, '', '');
    expect(await upload()).toMatchObject({ ok: true, data: { cid: 7 } });
    // The request itself succeeds here; the text in `e` alone makes it a failure.
    send.mockResolvedValueOnce(new Response('{"e":"No picture"}'));
    expect(await upload()).toEqual({ ok: false, text: 'No picture' });
    send.mockResolvedValueOnce(new Response('', { status: 401 }));
    expect((await upload()).ok).toBe(false);
    expect(instead).toHaveBeenCalledExactlyOnceWith('/sign-in', { errorMessage: undefined });
  });

  it('put the file into a form under the names that the server expects', async () => {
    const receipt = receiptUpload('EWallet/X', picture, { Amount: 5 });
    const form = uploadForm(receipt);
    expect([...form.keys()]).toEqual(['reqbody', 'file']);
    expect(StringDecryption(form.get('reqbody') as string)).toBe('{"Amount":5}');
    expect(form.get('file')).toMatchObject({ name: 'file.jpeg', type: 'image/jpeg', size: 4 });
    // Without a `fileName` the file's own name is used: the line break goes and each quote becomes
    // %22.
    expect(uploadForm({ address: '', file: picture }).get('file')).toMatchObject({ name: 'a %22b%22.jpeg' });
  });
});
