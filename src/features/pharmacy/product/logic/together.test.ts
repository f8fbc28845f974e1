import { entriesOf, getSumOfFBT, type Companion } from './together';

const product = (sku: string, given: Partial<Companion> = {}) => ({ sku, price: 10, ...given }) as Companion;

test.each<[string, Partial<Companion>, number, boolean | undefined, [isChosen: boolean, isFull: boolean]]>([
  ['a product that isn’t in the cart', { quantity: 25 }, 0, undefined, [true, false]],
  ['one of which there is one more', { quantity: 3 }, 2, undefined, [true, false]],
  ['one of which the cart has all', { quantity: 3 }, 3, undefined, [false, true]],
  ['as many as one can order', { quantity: 25 }, 10, undefined, [false, true]],
  ['one whose stock nobody tells', {}, 9, undefined, [true, false]],
  ['one that is sold out', { availableStock: 0 }, 0, true, [false, true]],
  ['one that somebody doesn’t want', { quantity: 3 }, 0, false, [false, false]],
])('%s', (_, given, inCart, mark, expected) => {
  const [choice] = entriesOf(
    [product('A', given)],
    inCart ? [{ sku: 'A', quantity: inCart }] : [],
    mark === undefined ? {} : { A: mark },
  );
  expect([choice!.isChosen, choice!.isFull]).toEqual(expected);
});

test('the sum is what one of each costs now', () => {
  const reduced = product('B', { price: 20, specialPrice: 0.1 });
  expect(getSumOfFBT([product('A', { special_price: 0.2 }), reduced, product('C')])).toBe(10.3);
});
