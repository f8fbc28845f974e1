import { removeObjectsByKeyValue, updateObjects } from './dataTree';
import { deepCopy, isRecord } from '@/base/helpers/json';
import type { AccountRow } from '@/features/account/data/accountPage';

/** Keys of rows that rules of their own hide or fill. */
const ComponentKeys = {
  SECURE_NAVIGATOR_ITEM: 'SECURE_NAVIGATOR_ITEM',
  BOOKMARK_NAVIGATOR_ITEM: 'BOOKMARK_NAVIGATOR_ITEM',
  REFERRAL_LANDING_NAVIGATOR_ITEM: 'REFERRAL_LANDING_NAVIGATOR_ITEM',
  PATIENT_PORTAL_NAVIGATOR_ITEM: 'PATIENT_PORTAL_NAVIGATOR_ITEM',
  CARE_PLAN_NAVIGATOR_ITEM: 'CARE_PLAN_NAVIGATOR_ITEM',
};

/** What decides on the rows that somebody gets to see. */
export interface Viewer {
  isGuest: boolean;
  /** What our hospitals say of the person; nothing while nobody has asked them. */
  hospital?: { userExistInTavrin?: boolean; message?: string } | null;
  isCareMember: boolean;
  mayRefer: boolean;
  hasPoints: boolean;
  hasWishList: boolean;
  /** Rows and tiles that are switched off from afar. */
  hidden?: { key?: string }[];
  /** The tile of the business line in use. */
  selectedKey?: string;
}

const hiddenKeys = ({ hidden, ...viewer }: Viewer): string[] => [
  // An entry without a key would take away everything that has none.
  ...(Array.isArray(hidden) ? hidden : []).flatMap(entry => entry?.key || []),
  ...(viewer.hasPoints ? [] : [ComponentKeys.SECURE_NAVIGATOR_ITEM]),
  ...(viewer.hasWishList ? [] : [ComponentKeys.BOOKMARK_NAVIGATOR_ITEM]),
  ...(viewer.mayRefer ? [] : [ComponentKeys.REFERRAL_LANDING_NAVIGATOR_ITEM]),
  ...(viewer.isCareMember ? [] : [ComponentKeys.CARE_PLAN_NAVIGATOR_ITEM]),
];

function isMeantFor(row: AccountRow, { isGuest, hospital }: Viewer) {
  if (row.isRenderAlways) return true;
  return isGuest ? !row.isLoginRequired : !row.requiredInTavrin || hospital?.userExistInTavrin === true;
}

/** The rows of the page that somebody gets to see. The template, which others keep, stays as it is. */
export function visibleRows(template: unknown, viewer: Viewer): AccountRow[] {
  if (!Array.isArray(template)) return [];
  const allowed: AccountRow[] = hiddenKeys(viewer).reduce<AccountRow[]>(
    (rows, key) => removeObjectsByKeyValue(rows, 'componentKey', key) as AccountRow[],
    deepCopy(template),
  );
  const rows = allowed.filter(row => isRecord(row) && isMeantFor(row, viewer));
  for (const { componentKey, infoIcon } of rows) {
    if (componentKey === ComponentKeys.PATIENT_PORTAL_NAVIGATOR_ITEM && infoIcon)
      infoIcon.message = viewer.hospital?.message ?? '';
  }
  return viewer.selectedKey
    ? updateObjects(rows, 'componentKey', viewer.selectedKey, { isSelected: true })
    : rows;
}

const environments: AccountRow = {
  componentType: 'LeftImageRightArrow',
  componentKey: 'CHANGE_ENVIRONMENT',
  title: 'Select EnvType',
  image: 'STAR_SELECTED',
  showBottomSeparator: true,
  button: { action: 'CHANGE_ENVIRONMENT' },
};

/** Testers choose the backend before the last row. In other builds the row opens nothing, and isn't shown. */
export const withEnvironments = (rows: AccountRow[]) => [
  ...rows.slice(0, -1),
  environments,
  ...rows.slice(-1),
];

/** What only makes sense with something to open. */
const ways = ['VerticalImageText', 'LeftImageRightArrow', 'HighlightedArrowComponent'];
const isHeading = (row?: AccountRow) => row?.componentType === 'GradientView';

/** Leaves out what opens nothing: the screen isn't there yet, or not in this build. A heading needs something below it. */
export function withoutDeadEnds(
  rows: readonly AccountRow[],
  leads: (action?: string) => boolean,
): AccountRow[] {
  const isOpen = ({ componentType = '', button }: AccountRow) =>
    !ways.includes(componentType) || leads(button?.action);
  return rows
    .map(row => (row.components ? { ...row, components: row.components.filter(isOpen) } : row))
    .filter(row => isOpen(row) && row.components?.length !== 0)
    .filter((row, index, left) => !isHeading(row) || (left[index + 1] && !isHeading(left[index + 1])));
}
