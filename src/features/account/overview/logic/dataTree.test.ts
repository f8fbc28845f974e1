import { removeObjectsByKeyValue, updateObjects } from './dataTree';

const page = () => ({
  id: 1,
  blocks: [
    { componentKey: 'offers', items: [{ componentKey: 'flash' }, { name: 'x' }] },
    { componentKey: 'flash', title: 't' },
  ],
  none: null,
});

test('records with the value are taken out at any depth, and the tree itself stays as it was', () => {
  const tree = page();
  expect(removeObjectsByKeyValue(tree, 'componentKey', 'flash')).toEqual({
    id: 1,
    blocks: [{ componentKey: 'offers', items: [{ name: 'x' }] }],
  });
  expect(tree).toEqual(page());
  expect(removeObjectsByKeyValue([{ a: 1 }, { a: 1 }], 'a', 1)).toEqual([]);
  expect(removeObjectsByKeyValue({ a: 1 }, 'a', 1)).toBeUndefined();
});

test('records with the value are patched in place at any depth', () => {
  const tree = page();
  expect(updateObjects(tree, 'componentKey', 'flash', { isSelected: true })).toBe(tree);
  expect(tree.blocks[0]!.items![0]).toEqual({ componentKey: 'flash', isSelected: true });
  expect(tree.blocks[1]).toEqual({ componentKey: 'flash', title: 't', isSelected: true });
  expect(updateObjects(page(), 'missing', undefined, { isSelected: true })).toEqual(page());
});
