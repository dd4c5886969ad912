import { amountFault, findPlans } from './plan-rules';

const network = { Id: 1, Code: 'K', Name: 'Karoo', MininumAmount: 5, MaximumAmount: 100 };

describe('plan or own amount', () => {
  it.each([
    ['', 'missing'],
    ['0', 'tooLittle'],
    ['-7', 'tooLittle'],
    ['0.004', 'tooLittle'],
    ['4.99', 'outside'],
    ['5', undefined],
    ['100', undefined],
    ['100.01', 'outside'],
  ])('"%s" is %s', (typed, fault) => expect(amountFault(typed, network)).toBe(fault));

  it('knows no limits for a network without a maximum', () => expect(amountFault('0.5', { ...network, MaximumAmount: 0 })).toBeUndefined());

  it.each([['week', ['Weekend']], ['50', ['Big', 'Weekend']], ['', ['Big', 'Weekend']], ['x', []]])('finds by "%s"', (text, names) => {
    const plans = [{ id: 1, name: 'Big', amount: '150.00' }, { id: 2, name: 'Weekend', amount: '50.00' }];
    expect(findPlans(plans, text).map(({ name }) => name)).toEqual(names);
  });
});
