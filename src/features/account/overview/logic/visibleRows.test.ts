import type { AccountRow } from '@/features/account/data/accountPage';
import { visibleRows, withoutDeadEnds, type Viewer } from './visibleRows';

const row = (componentKey: string, fields: AccountRow = {}): AccountRow => ({ componentKey, ...fields });
const template = [
  row('SETTINGS'),
  row('ORDERS', { isLoginRequired: true }),
  row('POINTS', { isLoginRequired: true, isRenderAlways: true }),
  row('PATIENT_PORTAL_NAVIGATOR_ITEM', { requiredInTavrin: true, infoIcon: {} }),
  row('GRID', { components: [row('MODULE_AT'), row('MODULE_AE'), { button: { action: 'x' } }] }),
  row('SECURE_NAVIGATOR_ITEM'),
  row('BOOKMARK_NAVIGATOR_ITEM'),
  row('REFERRAL_LANDING_NAVIGATOR_ITEM'),
  row('CARE_PLAN_NAVIGATOR_ITEM'),
];
const nobody: Viewer = {
  isGuest: true,
  isCareMember: false,
  mayRefer: false,
  hasPoints: false,
  hasWishList: false,
};
const known = { userExistInTavrin: true, message: 'Your records' };
const keysFor = (viewer: Partial<Viewer>) =>
  visibleRows(template, { ...nobody, ...viewer }).map(({ componentKey }) => componentKey);

test.each<[string, Partial<Viewer>, string[]]>([
  // Guests are never asked about the hospitals.
  ['a guest', {}, ['SETTINGS', 'POINTS', 'PATIENT_PORTAL_NAVIGATOR_ITEM', 'GRID']],
  ['a person', { isGuest: false }, ['SETTINGS', 'ORDERS', 'POINTS', 'GRID']],
  [
    'a patient of our hospitals',
    { isGuest: false, hospital: known },
    ['SETTINGS', 'ORDERS', 'POINTS', 'PATIENT_PORTAL_NAVIGATOR_ITEM', 'GRID'],
  ],
  [
    'somebody for whom all is switched on',
    { isGuest: false, hasPoints: true, hasWishList: true, mayRefer: true, isCareMember: true },
    [
      'SETTINGS',
      'ORDERS',
      'POINTS',
      'GRID',
      'SECURE_NAVIGATOR_ITEM',
      'BOOKMARK_NAVIGATOR_ITEM',
      'REFERRAL_LANDING_NAVIGATOR_ITEM',
      'CARE_PLAN_NAVIGATOR_ITEM',
    ],
  ],
])('%s sees these rows', (_, viewer, keys) => expect(keysFor(viewer)).toEqual(keys));

test('a tile can be switched off from afar, and an entry without a key switches nothing off', () => {
  const hidden = [{}, { key: '' }, { key: 'MODULE_AE' }];
  const before = JSON.stringify(template);
  const rows = visibleRows(template, {
    ...nobody,
    isGuest: false,
    hospital: known,
    hidden,
    selectedKey: 'MODULE_AT',
  });
  expect(rows.find(({ componentKey }) => componentKey === 'GRID')!.components).toEqual([
    { componentKey: 'MODULE_AT', isSelected: true },
    { button: { action: 'x' } },
  ]);
  expect(rows.find(({ infoIcon }) => infoIcon)!.infoIcon).toEqual({ message: 'Your records' });
  expect(JSON.stringify(template)).toBe(before);
  expect(visibleRows('nonsense', nobody)).toEqual([]);
});

test('what opens nothing is left out, and a heading with nothing below it', () => {
  const heading = (title: string) => ({ componentType: 'GradientView', title });
  const way = (action: string) => ({ componentType: 'LeftImageRightArrow', button: { action } });
  const tile = (action: string) => ({ componentType: 'VerticalImageText', button: { action } });
  const grid = (...components: AccountRow[]) => ({ componentType: 'GridLayout', components });
  const footer = { componentType: 'MoreMenuFooter', button: { action: 'missing' } };
  expect(
    withoutDeadEnds(
      [
        heading('None'),
        grid(tile('missing')),
        heading('Some'),
        way('missing'),
        way('there'),
        grid(tile('there'), tile('missing')),
        footer,
        heading('Last'),
      ],
      action => action === 'there',
    ),
  ).toEqual([heading('Some'), way('there'), grid(tile('there')), footer]);
});
