/*
 * Checks which account rows a user sees, and which remain once rows without an action are removed.
 * The first tests run one shared template through `visibleRows` for different viewers. The last
 * one builds its own rows for `removeRowsWithoutAction`, with a simple function in place of the
 * real action lookup.
 */
import type { AccountRow } from '@/features/account/data/accountPage';
import { visibleRows, removeRowsWithoutAction, type Viewer } from './visibleRows';

const row = (componentKey: string, fields: AccountRow = {}): AccountRow => ({ componentKey, ...fields });
/**
 * All viewers share this template, so a change made to it by one test would affect the next. The
 * expected lists follow its order, because filtering never sorts.
 */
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
/**
 * The baseline has every feature off. Each case states only what differs from it.
 */
const guest: Viewer = {
  isGuest: true,
  isCareMember: false,
  canReferFriends: false,
  hasPoints: false,
  hasWishList: false,
};
const hospitalPatient = { userExistInTavrin: true, message: 'Your records' };
const keysFor = (viewer: Partial<Viewer>) =>
  visibleRows(template, { ...guest, ...viewer }).map(({ componentKey }) => componentKey);

// `POINTS` needs a login but is also marked `isRenderAlways`, which is checked first, so even the
// guest gets it. The last four rows have no login mark and depend on the feature conditions alone.
test.each<[string, Partial<Viewer>, string[]]>([
  // The app doesn't check for guests whether they are patients of the hospitals.
  ['a guest', {}, ['SETTINGS', 'POINTS', 'PATIENT_PORTAL_NAVIGATOR_ITEM', 'GRID']],
  ['a signed-in user', { isGuest: false }, ['SETTINGS', 'ORDERS', 'POINTS', 'GRID']],
  [
    'a patient of the hospitals',
    { isGuest: false, hospitalRecord: hospitalPatient },
    ['SETTINGS', 'ORDERS', 'POINTS', 'PATIENT_PORTAL_NAVIGATOR_ITEM', 'GRID'],
  ],
  [
    'a user with all features',
    { isGuest: false, hasPoints: true, hasWishList: true, canReferFriends: true, isCareMember: true },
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

test('a flag can hide a tile, and an entry without a key hides nothing', () => {
  const hiddenRows = [{}, { key: '' }, { key: 'MODULE_AE' }];
  // Taken as text before the call, so that it also reveals changes deep inside the template, such
  // as a new `isSelected` or message.
  const templateBefore = JSON.stringify(template);
  const rows = visibleRows(template, {
    ...guest,
    isGuest: false,
    hospitalRecord: hospitalPatient,
    hiddenRows,
    selectedKey: 'MODULE_AT',
  });
  // Hiding and selecting both reach tiles inside a grid: `MODULE_AE` is gone and `MODULE_AT` is
  // marked. The tile without a key survives the two entries of `hiddenRows` that have no usable
  // key.
  expect(rows.find(({ componentKey }) => componentKey === 'GRID')!.components).toEqual([
    { componentKey: 'MODULE_AT', isSelected: true },
    { button: { action: 'x' } },
  ]);
  expect(rows.find(({ infoIcon }) => infoIcon)!.infoIcon).toEqual({ message: 'Your records' });
  expect(JSON.stringify(template)).toBe(templateBefore);
  // The template comes from a server, so anything but an array counts as a page without rows.
  expect(visibleRows('nonsense', guest)).toEqual([]);
});

test('rows that open nothing are left out, and so are headings without rows', () => {
  const heading = (title: string) => ({ componentType: 'GradientView', title });
  // The empty `components` is deliberate input: only a `GridLayout` is removed for having no
  // components, so this row must stay if its action exists.
  const menuRow = (action: string) => ({
    componentType: 'LeftImageRightArrow',
    button: { action },
    components: [],
  });
  const tile = (action: string) => ({ componentType: 'VerticalImageText', button: { action } });
  const grid = (...components: AccountRow[]) => ({ componentType: 'GridLayout', components });
  // Its type is not among the pressable ones, so it stays although its action is missing.
  const footer = { componentType: 'MoreMenuFooter', button: { action: 'missing' } };
  // The first grid loses its only tile and is removed. “None” is then followed directly by “Some”,
  // so that heading goes too. “Last” goes because nothing follows it. This works only if headings
  // are checked after the other rows are filtered.
  expect(
    removeRowsWithoutAction(
      [
        heading('None'),
        grid(tile('missing')),
        heading('Some'),
        menuRow('missing'),
        menuRow('there'),
        grid(tile('there'), tile('missing')),
        footer,
        heading('Last'),
      ],
      action => action === 'there',
    ),
  ).toEqual([heading('Some'), menuRow('there'), grid(tile('there')), footer]);
});
