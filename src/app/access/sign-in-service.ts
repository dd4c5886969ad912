/*
 * Sends a login request and, once a usable answer is there, stores the session and takes the
 * member to the next screen. loginObject sets the order: build the request, wait for the answer,
 * keep the reply, then navigate. The steps share the inherited `values`, from which the role goes
 * into the request and in which the push id, language and currency end up. An answer that fails a
 * check ends the run before anything of the reply is kept.
 */
import { inject, Service } from '@angular/core';
import { browserPlayerId } from '../../../settings/local.json';
import { LocalStorageService } from '../core/device/local-storage-service';
import { isPhone } from '../core/device/phone';
import { PushService } from '../core/device/push-service';
import { arrival, injectLater } from '../core/feedback/inject-later';
import { Navigator } from '../core/navigation/navigator';
import { Action, Controller, localstorageKeys } from '../core/server/app-constants';
import type { Answer } from '../core/server/base-api-provider';
import { MemberMenu } from '../core/server/member-menu';
import { envelope, failed, failure, serverError, type Outcome } from '../core/server/reply';
import { json, ServerCalls } from '../core/server/server-calls';
import { StoredSession, type LoginReply } from '../core/state/stored-session';
import { entryById } from '../core/state/values';
import { LabelService } from '../labels/label-service';
import type { LoginRequest } from './access-records';

const login = (answer: Answer): Outcome<LoginReply> =>
  answer.ok ? envelope(answer) : failed(answer, ['Error', 'LoginError'], 'Something Went Wrong!');

/** Signs a member in and leads on from there; the result of a registration does the same without the form. */
@Service()
export class SignInService extends ServerCalls {
  private readonly labels = inject(LabelService);
  private readonly lostPayment = injectLater(() => import('../core/payment/lost-payment').then((file) => file.LostPayment));
  private readonly memberMenu = inject(MemberMenu);
  private readonly navigator = inject(Navigator);
  private readonly push = inject(PushService);
  private readonly session = inject(StoredSession);
  private readonly storage = inject(LocalStorageService);
  /**
   * The whole request travels as JSON in the single field `s`, and `login` turns the answer into
   * the outcome that loginObject checks.
   */
  private readonly memberLogin = this.post(Controller.login, Action.token, login, (request: LoginRequest) => ({ s: json(request) }));

  /** A failure's text may be empty: then there is nothing to say. Whoever has gone on meanwhile, such as to register, is not signed in. */
  async loginObject(username: string, password: string, fromShoppingCart = false): Promise<Outcome<LoginReply>> {
    this.session.welcome();
    // Taken before the first await, because it has to remember the screen on which the login
    // began.
    const isHere = this.navigator.here();
    const reply = await this.memberLogin(await this.request(username, password));
    if (!isHere()) return failure('');
    if (!reply.ok) return reply;
    // An answer can be ok and still lack data or a token. It counts as a failure here, so `keep`
    // and `land` run only with a token.
    if (!reply.data?.Token) return failure(serverError);
    this.keep(reply.data);
    await this.land(reply.data, fromShoppingCart);
    return reply;
  }

  /**
   * On a phone the PlayerId comes from the push service and may be null; elsewhere it is the fixed
   * one from the settings.
   */
  private async request(username: string, password: string): Promise<LoginRequest> {
    return { username, password, PlayerId: isPhone() ? await this.devicePlayerId() : browserPlayerId, roleId: this.values.RoleId };
  }

  private async devicePlayerId(): Promise<string | null> {
    const id = await this.push.playerId();
    // A missing id is remembered as '' in the values and in storage, while the request still gets
    // the null itself.
    this.values.pushPlayerId = id ?? '';
    this.storage.setLocalstorage(localstorageKeys.pushPlayerId, this.values.pushPlayerId);
    return id;
  }

  private keep(reply: LoginReply): void {
    this.session.keep(reply);
    this.labels.readLocalPreferences();
    // Read only after the session and the local preferences have been dealt with, so that the
    // lookups below use the ids that are valid then.
    const { availableLanguages, availableCurrency, selectedLanguageId, selectedCurrencyId, fetchedLanguageId } = this.values;
    this.values.selectedLanguage = entryById(availableLanguages, selectedLanguageId);
    this.values.selectedCurrency = entryById(availableCurrency, selectedCurrencyId);
    // Labels belong to one language: fetched for 1 with 2 now selected, they are emptied; fetched
    // for 2, they stay.
    if (fetchedLanguageId !== selectedLanguageId) this.labels.empty();
  }

  private async land(reply: LoginReply, fromShoppingCart: boolean): Promise<void> {
    if (fromShoppingCart) {
      // Not awaited, so the way back to the cart does not depend on how long the menu takes.
      void this.memberMenu.renew();
      await this.navigator.back();
    } else {
      await this.navigator.root(reply.IsChangePassword ? '/change-password' : '/recharge-home');
    }
    // That screen tells itself, once there is a new password.
    if (this.navigator.path !== '/change-password') void arrival(this.lostPayment).then((lost) => lost.tell());
  }
}
