import { cleanMarkup } from '../../core/widgets/markup-pipe';
import { productRecord } from './product-record';
import type { ProductDetailsModel } from './product-types';

describe('the description of a product', () => {
  it.each([
    ['&lt;p&gt;One&lt;/p&gt;<b>Two</b>', 'One<b>Two</b>'],
    ['&lt;p&gt;One&lt;/p&gt;&lt;p&gt;Two&lt;/p&gt;', 'One&lt;p&gt;Two&lt;/p&gt;'],
    ['&lt;img src=x onerror=alert(1)&gt;', '&lt;img src=x onerror=alert(1)&gt;'],
    ['<img src=x onerror=alert(1)>One', 'One'],
    [null, ''],
  ])('%s shows as %s', (FullDescription, shown) => {
    const model = { ProductPrice: {}, FullDescription } as ProductDetailsModel;
    expect(cleanMarkup(productRecord(model, 7, '').description)).toBe(shown);
  });
});
