/*
 * Checks the page that mails a product to a friend: what stays in the fields after a refusal, what
 * goes to the server, how a bad message is reported and which addresses pass. Server calls,
 * toasts, labels and navigator are fakes, and each test opens a page of its own through the same
 * helper, which also provides a way to send and wait.
 */
import { TestBed } from '@angular/core/testing';
import { CommonUtilityService } from '../../core/feedback/common-utility-service';
import { fakeNavigator } from '../../core/navigation/navigator-fake';
import { enterScreen } from '../../core/screen/enter-screen';
import { BaseApiProvider } from '../../core/server/base-api-provider';
import { json } from '../../core/server/server-calls';
import { LabelService } from '../../labels/label-service';
import { EmailToFriendPage } from './email-to-friend-page';

describe('a mail to a friend', () => {
  // Every load answers with the sender's address, which the tests then expect in yourEmail.
  const getApiCall = vi.fn(async () => ({ ok: true, body: { YourEmailAddress: 'amara@mail.test' } }));
  const postApiCall = vi.fn();
  const toasts = { showSuccessToast: vi.fn(), showErrorToasts: vi.fn() };

  async function open() {
    // The mocks are shared by all tests here, so calls counted earlier have to go. The answer
    // given to getApiCall above survives this.
    vi.clearAllMocks();
    Element.prototype.scrollIntoView = vi.fn();
    TestBed.configureTestingModule({
      providers: [
        { provide: BaseApiProvider, useValue: { getApiCall, postApiCall } },
        { provide: CommonUtilityService, useValue: toasts },
        { provide: LabelService, useValue: { fetchLanguageGroupWise: async () => true, getLanguageResoureString: () => '' } },
        fakeNavigator({ state: () => ({ productItemId: 7 }) }),
      ],
    });
    const fixture = TestBed.createComponent(EmailToFriendPage);
    const page = fixture.componentInstance;
    enterScreen(fixture);
    await fixture.whenStable();
    const send = async () => {
      page['sendMessage']();
      await fixture.whenStable();
    };
    return { fixture, fields: page['fields'], send };
  }

  it('keeps what was typed until it is sent, then starts afresh', async () => {
    const { fields, send } = await open();
    fields.friendEmail().value.set('dev@mail.test');
    // The call itself succeeds in both cases: the first reply brings the server's reason, which is
    // shown, the second brings none and ends in 'Server Error!'. The call that fails with 500
    // gives the same general text.
    const refusals = [{ r: json({ SuccessfullySent: false, Result: 'Too many mails' }) }, { r: '' }];
    for (const body of refusals) {
      postApiCall.mockResolvedValueOnce({ ok: true, body });
      await send();
    }
    postApiCall.mockResolvedValueOnce({ ok: false, status: 500, body: undefined });
    await send();
    expect(toasts.showErrorToasts.mock.calls).toEqual([['Too many mails'], ['Server Error!'], ['Server Error!']]);
    expect(fields().value()).toEqual({ friendEmail: 'dev@mail.test', yourEmail: 'amara@mail.test', message: '' });

    postApiCall.mockResolvedValueOnce({ ok: true, body: { r: json({ SuccessfullySent: true, Result: 'On its way' }) } });
    await send();
    // A message that nobody typed goes out as null, and the product id 7 is the one from the faked
    // navigation state.
    const message = { FriendEmail: 'dev@mail.test', PersonalMessage: null, ProductId: 7, ProductName: '', YourEmailAddress: 'amara@mail.test' };
    expect(postApiCall).toHaveBeenLastCalledWith('Products', 'ProductEmailAFriendSend', { s: json(message), a: 0 });
    expect(toasts.showSuccessToast.mock.calls).toEqual([['On its way']]);
    expect(fields().value()).toEqual({ friendEmail: '', yourEmail: 'amara@mail.test', message: '' });
    // Two loads for four sends: the three refusals do not load again, which would overwrite what
    // was typed.
    expect(getApiCall).toHaveBeenCalledTimes(2);
  });

  it('says under the field what a message may not hold', async () => {
    const { fixture, fields, send } = await open();
    fields.friendEmail().value.set('dev@mail.test');
    // The digits and the exclamation mark break the rule. The address above is valid, so the one
    // alert found belongs to the message.
    fields.message().value.set('Only 245!');
    await send();
    expect(fixture.nativeElement.querySelector('[role=alert]').textContent).toBe('Use only letters and spaces in the message.');
    expect(postApiCall).not.toHaveBeenCalled();
  });

  // The pairs mark the borders of the rule. Three characters before the @ pass, two fail; a domain
  // starting with 'abc' passes, with 'ab' it fails; three domain parts pass, four fail. A hyphen
  // or a digit in the domain fails too.
  it.each([
    ['dev@abc.de.fr', true],
    ['d.v@mail.test', true],
    ['de@mail.test', false],
    ['dev@ab.test', false],
    ['dev@my-mail.test', false],
    ['dev@mail1.test', false],
    ['dev@mail.co.in.test', false],
  ])('can go to %s: %s', async (address, isFine) => {
    const { fields } = await open();
    fields.friendEmail().value.set(address);
    // Asks this field alone, so the state of the other fields cannot sway the result.
    expect(fields.friendEmail().valid()).toBe(isFine);
  });
});
