/*
 * Feeds markup to `cleanMarkup` and compares the exact HTML that comes back, so the order of
 * attributes and the escaping count too. The table uses the default options, with links allowed
 * and no site; the two tests after it cover a given site and links switched off.
 */
import { cleanMarkup } from './markup-pipe';

describe('text from the server', () => {
  // Each row holds an input and its expected result. Escaped tags such as `&lt;b&gt;` are parsed
  // once, into plain text, and come back escaped. Without a site, a picture at `/a.png` is
  // dropped, while a refused link leaves its text, as in "one two three". Null and an object give
  // an empty string, and a number gives its digits.
  it.each([
    ['Order 88213', 'Order 88213'],
    ['<p class="x" onclick="steal()">Paid <b style="position:fixed">twice</b><br></p>', '<p>Paid <b>twice</b><br></p>'],
    ['&lt;b&gt;5 &amp;lt; 6&lt;/b&gt;', '&lt;b&gt;5 &amp;lt; 6&lt;/b&gt;'],
    ['<font color="red">Late</font> <marquee>fee</marquee>', 'Late fee'],
    ['a<script>steal()</script>b<style>*{}</style>c<svg><a href="https://x">d</a></svg><img src=x onerror=steal()>', 'abc'],
    ['<a href="https://pay.example/4" target="_top">Receipt</a>', '<a href="https://pay.example/4" target="_blank" rel="noopener">Receipt</a>'],
    ['<a href="java&#10;script:steal()">one</a> <a href="/admin">two</a> <a href="data:text/html,x">three</a>', 'one two three'],
    [
      '<img src="https://x.example/a b.png" alt="The &quot;hall&quot;" srcset="//y.example/1.png 2x" style="width:9000px" width="9000" onload="steal()" class="x">',
      '<img src="https://x.example/a%20b.png" alt="The &quot;hall&quot;" class="in-text">',
    ],
    ['<picture><source srcset="https://x.example/1.png"><img src="HTTP://x.example/2.png"></picture>', '<img src="http://x.example/2.png" alt="" class="in-text">'],
    ['<a href="javascript:steal()"><img src="https://x.example/3.png"></a>', '<img src="https://x.example/3.png" alt="" class="in-text">'],
    [
      ['/a.png', 'a.png', '//x.example/a.png', 'data:image/svg+xml,<svg/>', 'java\nscript:steal()', 'blob:https://x.example/1', 'file:///a.png', 'https://', '']
        .map((address) => `<img src="${address}" alt="x" onerror="steal()">`).join(''),
      '',
    ],
    ['<img alt="x" srcset="https://x.example/a.png"><input type="image" src="https://x.example/a.png"><image src="x" onerror="steal()">', ''],
    ['<b>never <i>closed', '<b>never <i>closed</i></b>'],
    [null, ''],
    [4471, '4471'],
    [{}, ''],
  ])('%j', (text, clean) => expect(cleanMarkup(text)).toBe(clean));

  // Two pictures go in and one comes out: `/a.png` is completed with the site, while `a.png`,
  // without the leading slash, is dropped.
  it('has pictures with short addresses from the site', () =>
    expect(cleanMarkup('<img src="/a.png"><img src="a.png">', { site: 'https://site.example/' })).toBe('<img src="https://site.example/a.png" alt="" class="in-text">'));

  // The link is unwrapped to its text; the picture has no content to leave behind, so it vanishes.
  it('has neither links nor pictures where another member may have written it', () =>
    expect(cleanMarkup('<b>Hi</b>, <a href="https://gift.example">your gift</a><img src="https://gift.example/seen">', { links: false })).toBe('<b>Hi</b>, your gift'));
});
