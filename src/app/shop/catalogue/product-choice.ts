import { sum } from '../../core/forms/money';
import { AttributeControlType as Kind } from '../../core/state/enums';
import type { AttributeSelectionModel, AttributeValue, ProductAttribute, ProductDetailsModel } from './product-types';

/** What a shopper has chosen of a product's attributes. */
export interface ProductChoice {
  /** The values that each attribute shows as chosen, by its id. */
  shown: Record<number, number[]>;
  /** What goes to the server, the latest choice last. */
  selections: AttributeSelectionModel[];
}

const squares = [Kind.ColorSquares, Kind.ImageSquares];

/** The choice that a product comes with. */
export function preselected(attributes: ProductAttribute[]): ProductChoice {
  const choice: ProductChoice = { shown: {}, selections: [] };
  for (const attribute of attributes) {
    const { Id, Values, AttributeControlType } = attribute;
    if (!Values.length) continue;
    const marked = Values.filter(({ IsPreSelected }) => IsPreSelected);
    const single = marked.length === 1 ? marked[0] : Values[0];
    const values = AttributeControlType === Kind.Checkboxes && marked.length ? marked : [single];
    choice.shown[Id] = values.map((value) => value.Id);
    // Where several values are marked, the first of the list shows; it counts only when it is one of them.
    if (!marked.length || marked.includes(values[0])) choice.selections.push(selectionOf(attribute, values));
  }
  return choice;
}

/** A new choice takes the place of the attribute's old one. */
export function chosen({ shown, selections }: ProductChoice, attribute: ProductAttribute, values: AttributeValue[]): ProductChoice {
  const others = selections.filter(({ ProductAttributeMappingId }) => ProductAttributeMappingId !== attribute.Id);
  return {
    shown: { ...shown, [attribute.Id]: values.map(({ Id }) => Id) },
    selections: values.length ? [...others, selectionOf(attribute, values, true)] : others,
  };
}

function selectionOf(attribute: ProductAttribute, values: AttributeValue[], byShopper = false): AttributeSelectionModel {
  const { Id, ProductId, AttributeControlType } = attribute;
  const isSquare = byShopper && squares.includes(AttributeControlType);
  return {
    ProductAttributeMappingId: Id,
    ProductId,
    UpdatedShoppingCartItemId: ProductId,
    EnteredQuantity: byShopper ? 1 : undefined,
    PriceAdjustmentValue: sum(...values.map(({ PriceAdjustmentValue }) => PriceAdjustmentValue)),
    ProductAttributeSelectedValues: values.map((value) => ({
      ProductId,
      EnteredQuantity: 1,
      ProductAttributeSelectedValueId: value.Id,
      PreSelectedValueId: isSquare ? value.Id : undefined,
    })),
  };
}

/** What the product costs as chosen. Without a choice the server's own text stands. */
export function priceText({ PriceValue, Price }: ProductDetailsModel['ProductPrice'], { selections }: ProductChoice, symbol: string): string {
  const price = sum(PriceValue, ...selections.map(({ PriceAdjustmentValue }) => PriceAdjustmentValue));
  return selections.length && !Number.isNaN(price) ? `${symbol} ${price}` : Price;
}
