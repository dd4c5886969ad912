import { inject, Service } from '@angular/core';
import { Navigator } from '../navigation/navigator';
import { HttpMethod, HttpStatus } from '../state/enums';
import { LoginEnded, StoredSession } from '../state/stored-session';
import { Values } from '../state/values';
import { Controller } from './app-constants';
import { fetchJson } from './fetch-json';
import { uploadForm, uploadHeaders, type Upload } from './upload';

/** The pairs of a query, in the order in which they are sent. */
export type QueryPairList = [key: string, value: string | number | boolean][];

/** What came back: the body of a success, or whatever a failure had to say. A status of 0 means that no answer came. */
export type Answer = { ok: true; body: unknown } | { ok: false; status: number; body: unknown };

/** What the sign-in screen is told when the server ends a login. */
export interface SignInRedirectState {
  errorMessage: unknown;
  isLogOutRequired?: true;
}

/** They know the cart of a guest by a cookie. A member is known by a header. */
const cartControllers: string[] = [Controller.ShoppingCartItems, Controller.checkout];

/** The one way to the server: builds the address and the headers, sends once, and ends the login where the server does. */
@Service()
export class BaseApiProvider {
  private readonly values = inject(Values);
  private readonly session = inject(StoredSession);
  private readonly navigator = inject(Navigator);

  getApiCall(controller: string, action: string, pairs: QueryPairList = [], sentOnce = false): Promise<Answer> {
    return this.send(this.generateFullURL(HttpMethod.GET, controller, action, pairs), { ...this.connection(sentOnce, controller), method: 'GET' });
  }

  /** An object goes as its JSON text, a text as it is. */
  postApiCall(controller: string, action: string, body?: object | string, sentOnce = false): Promise<Answer> {
    const text = typeof body === 'object' ? JSON.stringify(body) : body;
    return this.send(this.generateFullURL(HttpMethod.POST, controller, action), { ...this.connection(sentOnce, controller), method: 'POST', body: text });
  }

  uploadCall(upload: Upload, sentOnce = false): Promise<Answer> {
    const address = this.values.getApiUrl() + upload.address;
    return this.send(address, { ...this.connection(sentOnce), method: 'POST', body: uploadForm(upload) }, uploadHeaders(upload, this.values));
  }

  /** Browsers repeat a request by themselves when a connection that they have used before breaks. Without cookies they take another one. */
  private connection(sentOnce: boolean, controller = ''): RequestInit {
    const needsCookie = !this.values.isLoggedIn && cartControllers.includes(controller);
    return sentOnce && !needsCookie ? { credentials: 'omit' } : {};
  }

  /** The API base ends with a slash and another one follows: the server knows it so. */
  generateFullURL(method: HttpMethod, controller: string, action: string, pairs: QueryPairList = []): string {
    const address = [this.values.getApiUrl(), controller, action].filter((part) => part !== '').join('/');
    if (method === HttpMethod.POST || !pairs.length) return address;
    return address + '?' + pairs.map(([key, value]) => `${encodeURIComponent(key)}=${encodeURIComponent(value)}`).join('&');
  }

  getHeaderRequestOptions(): Record<string, string> {
    const { isLoggedIn, loginToken } = this.values;
    return {
      Authorization: isLoggedIn && loginToken ? 'Basic ' + loginToken : '',
      'Content-Type': 'application/json',
      'ngrok-skip-browser-warning': 'true',
    };
  }

  /** The headers are fixed now, whenever the network gets to it: a log-out still goes with the login that it ends. */
  private async send(address: string, request: RequestInit, headers = this.getHeaderRequestOptions()): Promise<Answer> {
    // Sign-in has taken the place of the member's screens: what these still ask for ends with the login.
    if (this.session.isShutOut && this.navigator.nextPath === '/sign-in') throw new LoginEnded();
    const { loginToken } = this.values;
    const isHere = this.navigator.here();
    const answer = await this.session.unlessGone(fetchJson(address, { ...request, headers }));
    // What the server says of an earlier login is no news.
    if (!answer.ok && loginToken === this.values.loginToken) this.handleError(answer.status, answer.body, isHere);
    return answer;
  }

  /** Back leads a guest to where they opened the screen that is for members; what a member has seen is gone. */
  handleError(status: number, errorMessage: unknown, isHere: () => boolean): void {
    if (status !== HttpStatus.Unauthorized && status !== HttpStatus.Forbidden && status !== HttpStatus.Gone) return;
    const { isLoggedIn } = this.values;
    this.session.shutOut();
    if (status === HttpStatus.Gone) this.session.removeForGood();
    if (this.navigator.nextPath === '/sign-in') return;
    const state: SignInRedirectState = status === HttpStatus.Unauthorized ? { errorMessage } : { isLogOutRequired: true, errorMessage };
    if (isLoggedIn) void this.navigator.root('/sign-in', state);
    else if (isHere()) void this.navigator.instead('/sign-in', state);
  }
}
