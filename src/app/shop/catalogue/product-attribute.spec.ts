import { TestBed } from '@angular/core/testing';
import { AttributeControlType } from '../../core/state/enums';
import { ProductAttributeComponent } from './product-attribute';

it('paints a swatch with a colour and with nothing else', async () => {
  const colours = ['#16384c', 'url(https://elsewhere.example/x.png)', 'red; position: fixed', null];
  const Values = colours.map((ColorSquaresRgb, Id) => ({ Id, Name: 'Lid', IsPreSelected: false, PriceAdjustment: null, PriceAdjustmentValue: 0, ColorSquaresRgb }));
  const fixture = TestBed.createComponent(ProductAttributeComponent);
  fixture.componentRef.setInput('attribute', { Id: 3, ProductId: 7, Name: 'Lid', AttributeControlType: AttributeControlType.ColorSquares, Values });
  fixture.componentRef.setInput('shown', [0]);
  await fixture.whenStable();
  const swatches = (fixture.nativeElement as HTMLElement).querySelectorAll('i');
  expect([...swatches].map(({ style }) => style.cssText)).toEqual(['background-color: rgb(22, 56, 76);', '', '', '']);
});
