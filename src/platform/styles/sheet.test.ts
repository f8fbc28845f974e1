import createSheet from './sheet.web';

test('a rule is added only once, and after the rules of all lower groups', () => {
  Object.assign(globalThis, { CSS: { supports: () => false } });
  const page: string[] = [];
  const insertRule = (rule: string, index: number) => void page.splice(index, 0, rule);
  const sheet = createSheet({ insertRule } as never);
  const rules = [
    ['.side{margin-left:1px;}', 3],
    ['.all{margin:0;}', 2],
    ['.start{margin-inline-start:2px;}', 2.2],
    ['input::-moz-focus-inner,.all{border:0;}', 2],
    ['.reset{margin:0;}', 1],
    ['.all{padding:0;}', 2],
    ['.side{margin-left:1px;}', 3],
  ] as const;
  for (const [rule, group] of rules) sheet.insert(rule, group);
  expect(page).toEqual([
    '.reset{margin:0;}',
    '.all{margin:0;}',
    '.all{padding:0;}',
    '.start{margin-inline-start:2px;}',
    '.side{margin-left:1px;}',
  ]);
  expect(sheet.getTextContent()).toBe(page.join('\n'));
});
