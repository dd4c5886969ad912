import { AttributeControlType as Kind } from '../../core/state/enums';
import { chosen, preselected, priceText } from './product-choice';
import type { AttributeValue, ProductAttribute } from './product-types';

const value = (Id: number, PriceAdjustmentValue = 0, IsPreSelected = false): AttributeValue => ({
  Id,
  Name: `Value ${Id}`,
  IsPreSelected,
  PriceAdjustment: null,
  PriceAdjustmentValue,
});
const attribute = (Id: number, AttributeControlType: Kind, ...Values: AttributeValue[]): ProductAttribute => ({
  Id,
  ProductId: 7,
  Name: `Attribute ${Id}`,
  AttributeControlType,
  Values,
});
const price = { PriceValue: 100, Price: 'R100.00', OldPrice: null };

describe('the choice of attributes', () => {
  it.each<[what: string, kind: Kind, values: AttributeValue[], shown: number[] | undefined, price: string]>([
    ['the one marked value', Kind.RadioList, [value(1, 5), value(2, 20, true)], [2], 'R 120'],
    ['the first value when none is marked', Kind.ColorSquares, [value(1, 5.5), value(2, 20)], [1], 'R 105.5'],
    ['the first of several marked values', Kind.DropdownList, [value(1, 5, true), value(2, 20, true)], [1], 'R 105'],
    ['the first value, uncounted, when only others are marked', Kind.DropdownList, [value(1, 5), value(2, 20, true), value(3, 1, true)], [1], 'R100.00'],
    ['each ticked box', Kind.Checkboxes, [value(1, 5), value(2, 20, true), value(3, 1, true)], [2, 3], 'R 121'],
    ['nothing without values', Kind.RadioList, [], undefined, 'R100.00'],
  ])('starts with %s', (_, kind, values, shown, text) => {
    const choice = preselected([attribute(3, kind, ...values)]);
    expect([choice.shown[3], priceText(price, choice, 'R')]).toEqual([shown, text]);
  });

  it('sends the latest choice of each attribute, last of all', () => {
    const colour = attribute(3, Kind.ColorSquares, value(1, 0.1), value(2, -10));
    const size = attribute(4, Kind.RadioList, value(5, 0.2));
    const first = preselected([colour, size]);
    expect(priceText(price, first, 'R')).toBe('R 100.3');
    const choice = chosen(first, colour, [colour.Values[1]]);
    expect(priceText(price, choice, 'R')).toBe('R 90.2');
    expect(JSON.parse(JSON.stringify(choice.selections))).toEqual([
      {
        ProductAttributeMappingId: 4,
        ProductId: 7,
        UpdatedShoppingCartItemId: 7,
        PriceAdjustmentValue: 0.2,
        ProductAttributeSelectedValues: [{ ProductId: 7, EnteredQuantity: 1, ProductAttributeSelectedValueId: 5 }],
      },
      {
        ProductAttributeMappingId: 3,
        ProductId: 7,
        UpdatedShoppingCartItemId: 7,
        EnteredQuantity: 1,
        PriceAdjustmentValue: -10,
        ProductAttributeSelectedValues: [{ ProductId: 7, EnteredQuantity: 1, ProductAttributeSelectedValueId: 2, PreSelectedValueId: 2 }],
      },
    ]);
  });

  it('sends nothing for boxes that are all empty', () => {
    const boxes = attribute(3, Kind.Checkboxes, value(1, 5, true));
    expect(chosen(preselected([boxes]), boxes, [])).toEqual({ shown: { 3: [] }, selections: [] });
  });
});
