import { inject, Service } from '@angular/core';
import { LocalStorageService } from '../device/local-storage-service';
import { Navigator } from '../navigation/navigator';
import { HttpMethod, HttpStatus } from '../state/enums';
import { StoredSession } from '../state/stored-session';
import { Values } from '../state/values';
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

/** The one way to the server: builds the address and the headers, sends once, and ends the login where the server does. */
@Service()
export class BaseApiProvider {
  private readonly values = inject(Values);
  private readonly storage = inject(LocalStorageService);
  private readonly session = inject(StoredSession);
  private readonly navigator = inject(Navigator);

  getApiCall(controller: string, action: string, pairs: QueryPairList = []): Promise<Answer> {
    return this.send(this.generateFullURL(HttpMethod.GET, controller, action, pairs), { method: 'GET' });
  }

  /** An object goes as its JSON text, a text as it is. */
  postApiCall(controller: string, action: string, body?: object | string): Promise<Answer> {
    const text = typeof body === 'object' ? JSON.stringify(body) : body;
    return this.send(this.generateFullURL(HttpMethod.POST, controller, action), { method: 'POST', body: text });
  }

  uploadCall(upload: Upload): Promise<Answer> {
    const address = this.values.getApiUrl() + upload.address;
    return this.send(address, { method: 'POST', body: uploadForm(upload) }, uploadHeaders(upload, this.values));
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
    const answer = await fetchJson(address, { ...request, headers });
    if (!answer.ok) this.handleError(answer.status, answer.body);
    return answer;
  }

  handleError(status: number, errorMessage: unknown): void {
    if (status !== HttpStatus.Unauthorized && status !== HttpStatus.Forbidden && status !== HttpStatus.Gone) return;
    this.storage.clearLoginData();
    this.values.isEwalletPasswordVerified = this.values.isEPinPasswordVerified = false;
    if (status === HttpStatus.Gone) this.session.removeForGood();
    const state: SignInRedirectState = status === HttpStatus.Unauthorized ? { errorMessage } : { isLogOutRequired: true, errorMessage };
    void this.navigator.forward('/sign-in', state);
  }
}

/** Sends one request and reads the reply as JSON. Never throws: no connection and broken JSON are failures like others. */
export async function fetchJson(address: string, request: RequestInit): Promise<Answer> {
  try {
    const response = await fetch(address, request);
    const text = await response.text();
    const body = parsed(text);
    if (response.ok && body !== unreadable) return { ok: true, body };
    return { ok: false, status: response.status, body: body === unreadable ? text : body };
  } catch {
    return { ok: false, status: 0, body: undefined };
  }
}

const unreadable = Symbol('unreadable');

function parsed(text: string): unknown {
  if (text === '') return undefined;
  try {
    return JSON.parse(text);
  } catch {
    return unreadable;
  }
}
