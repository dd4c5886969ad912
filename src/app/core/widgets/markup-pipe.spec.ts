import { cleanMarkup } from './markup-pipe';

describe('text from the server', () => {
  it.each([
    ['Order 88213', 'Order 88213'],
    ['<p class="x" onclick="steal()">Paid <b style="position:fixed">twice</b><br></p>', '<p>Paid <b>twice</b><br></p>'],
    ['&lt;b&gt;5 &amp;lt; 6&lt;/b&gt;', '&lt;b&gt;5 &amp;lt; 6&lt;/b&gt;'],
    ['<font color="red">Late</font> <marquee>fee</marquee>', 'Late fee'],
    ['a<script>steal()</script>b<style>*{}</style>c<svg><a href="https://x">d</a></svg><img src=x onerror=steal()>', 'abc'],
    ['<a href="https://pay.example/4" target="_top">Receipt</a>', '<a href="https://pay.example/4" target="_blank" rel="noopener">Receipt</a>'],
    ['<a href="java&#10;script:steal()">one</a> <a href="/admin">two</a> <a href="data:text/html,x">three</a>', 'one two three'],
    ['<b>never <i>closed', '<b>never <i>closed</i></b>'],
    [null, ''],
    [4471, '4471'],
    [{}, ''],
  ])('%j', (text, clean) => expect(cleanMarkup(text)).toBe(clean));
});
