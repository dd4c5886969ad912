import { StringEncryption } from '../core/server/cipher';
import { commentedNews, news } from './news-replies';

const a = StringEncryption('{"Id":7}');

describe('replies about news', () => {
  it.each([
    ['there are some', { ResponseStatus: true, a }, { news: { Id: 7 }, message: '' }],
    ['none, and why', { ResponseStatus: true, s: 'false', a, ErrorMessage: 'No news' }, { message: 'No news' }],
    ['none', { ResponseStatus: true, s: 'true', a, ErrorMessage: 'No news' }, { message: '' }],
  ])('%s', (_, body, data) => expect(news({ ok: true, body })).toEqual({ ok: true, data }));

  it('a refusal has its own text', () =>
    expect(news({ ok: true, body: { ResponseStatus: false, a, ErrorMessage: 'No news' } })).toEqual({ ok: false, text: 'No news', refused: true }));

  it('a comment brings the news again, with thanks', () =>
    expect(commentedNews({ ok: true, body: { ResponseStatus: true, s: 'true', a, i: StringEncryption('Thank you') } })).toEqual({
      ok: true,
      data: { news: { Id: 7 }, message: 'Thank you' },
    }));
});
