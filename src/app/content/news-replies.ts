import type { Answer } from '../core/server/base-api-provider';
import { StringDecryption } from '../core/server/cipher';
import { failed, failure, firstText, optional, type Outcome, readReply, refusal, type Reply, success } from '../core/server/reply';

/** No news when the company has switched them off or there are none; the message may say why. */
export interface NewsReply<T> {
  news?: T;
  message: string;
}

export const news = <T>(answer: Answer): Outcome<NewsReply<T>> =>
  readNews(answer, ({ s, a, ErrorMessage }) =>
    s ? { message: s === 'false' ? firstText(ErrorMessage) : '' } : { news: optional<T>(a), message: '' },
  );

/** The news after a comment, with thanks. */
export const commentedNews = <T>(answer: Answer): Outcome<NewsReply<T>> =>
  readNews(answer, ({ a, i }) => ({ news: optional<T>(a), message: StringDecryption(firstText(i)) }));

function readNews<T>(answer: Answer, read: (reply: Reply) => NewsReply<T>): Outcome<NewsReply<T>> {
  const message = firstText((answer.body as Reply | undefined)?.['ErrorMessage']);
  if (!answer.ok) return message ? failure(message) : failed(answer);
  return readReply(answer, (reply) => (reply['ResponseStatus'] ? success(read(reply)) : refusal(message)));
}
