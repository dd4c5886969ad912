import { inject } from '@angular/core';
import { ownTexts } from '../../labels/own-texts';
import { Payments } from '../payment/payments';
import { Values } from '../state/values';
import { type Answer, BaseApiProvider } from './base-api-provider';
import { StringEncryption } from './cipher';
import { type Outcome, type ReplyRule, serverError, settled } from './reply';
import type { Upload } from './upload';

/** Forms of a field: `text(x)` enciphers the text, `json(x)` the JSON text; a value on its own goes in clear. */
export const text = StringEncryption;
export const json = (value: unknown) => StringEncryption(JSON.stringify(value));

type Query = Record<string, string | number | boolean>;

/** Base of the services that talk to the server: a call is one line, its fields written in the order in which they are sent. */
export abstract class ServerCalls {
  protected readonly values = inject(Values);
  private readonly api = inject(BaseApiProvider);
  private readonly ownText = ownTexts({
    'app.outcome.unanswered': 'No clear answer came back.',
    'app.outcome.unknown': 'It may have been done. Look before you try again.',
  });

  /** The signed-in member or guest shopper; 0 when there is none. */
  getCustomerId(): number {
    return Number(this.values.customerId) || 0;
  }

  /** 0 when none is chosen. */
  protected get languageId(): number {
    return this.values.selectedLanguageId ?? 0;
  }

  protected get<T, A extends unknown[]>(
    controller: string,
    action: string,
    read: ReplyRule<T>,
    query: (...args: A) => Query = () => ({}),
  ): (...args: A) => Promise<Outcome<T>> {
    return async (...args) => read(await this.api.getApiCall(controller, action, Object.entries(query(...args))));
  }

  protected post<T, A extends unknown[]>(
    controller: string,
    action: string,
    read: ReplyRule<T>,
    body: (...args: A) => object | string | undefined = () => undefined,
  ): (...args: A) => Promise<Outcome<T>> {
    return async (...args) => read(await this.api.postApiCall(controller, action, body(...args)));
  }

  protected upload<T, A extends unknown[]>(read: ReplyRule<T>, form: (...args: A) => Upload): (...args: A) => Promise<Outcome<T>> {
    return async (...args) => read(await this.api.uploadCall(form(...args)));
  }

  /** A call that would do harm if it came twice, such as a return. Where its outcome is `unsure`, the text says so in few words: it fits a toast. */
  protected once<T, A extends unknown[]>(
    controller: string,
    action: string,
    read: ReplyRule<T>,
    body: (...args: A) => object,
  ): (...args: A) => Promise<Outcome<T>> {
    return async (...args) => this.settled(await this.api.postApiCall(controller, action, body(...args), true), read, this.ownText('app.outcome.unknown'));
  }

  /** Like `once`, for what the server wants as a question. */
  protected getOnce<T, A extends unknown[]>(
    controller: string,
    action: string,
    read: ReplyRule<T>,
    query: (...args: A) => Query,
  ): (...args: A) => Promise<Outcome<T>> {
    return async (...args) => this.settled(await this.api.getApiCall(controller, action, Object.entries(query(...args)), true), read, this.ownText('app.outcome.unknown'));
  }

  /** A call that moves money, or may: one goes at a time. Where its outcome is `unsure`, the screen adds where to look. */
  protected pay<T, A extends unknown[]>(
    controller: string,
    action: string,
    read: ReplyRule<T>,
    body: (...args: A) => object,
  ): (...args: A) => Promise<Outcome<T>> {
    return this.paying(read, (...args: A) => this.api.postApiCall(controller, action, body(...args), true));
  }

  /** Like `pay`, with a receipt. */
  protected payWithFile<T, A extends unknown[]>(read: ReplyRule<T>, form: (...args: A) => Upload): (...args: A) => Promise<Outcome<T>> {
    return this.paying(read, (...args: A) => this.api.uploadCall(form(...args), true));
  }

  private paying<T, A extends unknown[]>(read: ReplyRule<T>, send: (...args: A) => Promise<Answer>) {
    const payments = inject(Payments);
    return (...args: A) => payments.send(async () => this.settled(await send(...args), read));
  }

  /** What the server has said comes first. Without advice an unsure outcome says why nobody knows, in a sentence that the screen goes on from. */
  private settled<T>(answer: Answer, read: ReplyRule<T>, advice?: string): Outcome<T> {
    const outcome = settled(answer, read);
    if (outcome.ok || !outcome.unsure) return outcome;
    const reason = outcome.text === serverError ? '' : outcome.text.replace(/[^.!?]$/, '$&.');
    return { ...outcome, text: advice ? `${reason} ${advice}`.trim() : reason || this.ownText('app.outcome.unanswered') };
  }
}
