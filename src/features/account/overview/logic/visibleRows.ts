import { deepCopy, isRecord } from '@/base/helpers/json';
import type { AccountRow } from '@/features/account/data/accountPage';
import { removeObjectsByKeyValue, updateObjects } from './dataTree';

/** The keys of rows that have their own conditions, or a text of their own. */
const ComponentKeys = {
  SECURE_NAVIGATOR_ITEM: 'SECURE_NAVIGATOR_ITEM',
  BOOKMARK_NAVIGATOR_ITEM: 'BOOKMARK_NAVIGATOR_ITEM',
  REFERRAL_LANDING_NAVIGATOR_ITEM: 'REFERRAL_LANDING_NAVIGATOR_ITEM',
  PATIENT_PORTAL_NAVIGATOR_ITEM: 'PATIENT_PORTAL_NAVIGATOR_ITEM',
  CARE_PLAN_NAVIGATOR_ITEM: 'CARE_PLAN_NAVIGATOR_ITEM',
};

/** The conditions that decide which rows the user sees. */
export interface Viewer {
  isGuest: boolean;
  /**
   * Whether the user is a patient of the hospitals, and a message for that row. Undefined until the server has
   * answered.
   */
  hospitalRecord?: { userExistInTavrin?: boolean; message?: string } | null;
  isCareMember: boolean;
  canReferFriends: boolean;
  hasPoints: boolean;
  hasWishList: boolean;
  /** Rows and tiles that a flag hides. */
  hiddenRows?: { key?: string }[];
  /** The key of the current business line's tile. */
  selectedKey?: string;
}

const hiddenKeys = ({ hiddenRows, ...viewer }: Viewer): string[] => [
  // An entry without a key would hide all rows without a key.
  ...(Array.isArray(hiddenRows) ? hiddenRows : []).flatMap(entry => entry?.key || []),
  ...(viewer.hasPoints ? [] : [ComponentKeys.SECURE_NAVIGATOR_ITEM]),
  ...(viewer.hasWishList ? [] : [ComponentKeys.BOOKMARK_NAVIGATOR_ITEM]),
  ...(viewer.canReferFriends ? [] : [ComponentKeys.REFERRAL_LANDING_NAVIGATOR_ITEM]),
  ...(viewer.isCareMember ? [] : [ComponentKeys.CARE_PLAN_NAVIGATOR_ITEM]),
];

function isForViewer(row: AccountRow, { isGuest, hospitalRecord }: Viewer) {
  if (row.isRenderAlways) return true;
  return isGuest ? !row.isLoginRequired : !row.requiredInTavrin || hospitalRecord?.userExistInTavrin === true;
}

/** The rows of the page that the user sees. This function copies the template, since the store also uses it. */
export function visibleRows(template: unknown, viewer: Viewer): AccountRow[] {
  if (!Array.isArray(template)) return [];
  const enabledRows: AccountRow[] = hiddenKeys(viewer).reduce<AccountRow[]>(
    (rows, key) => removeObjectsByKeyValue(rows, 'componentKey', key) as AccountRow[],
    deepCopy(template),
  );
  const rows = enabledRows.filter(row => isRecord(row) && isForViewer(row, viewer));
  for (const { componentKey, infoIcon } of rows) {
    if (componentKey === ComponentKeys.PATIENT_PORTAL_NAVIGATOR_ITEM && infoIcon)
      infoIcon.message = viewer.hospitalRecord?.message ?? '';
  }
  return viewer.selectedKey
    ? updateObjects(rows, 'componentKey', viewer.selectedKey, { isSelected: true })
    : rows;
}

const environmentRow: AccountRow = {
  componentType: 'LeftImageRightArrow',
  componentKey: 'CHANGE_ENVIRONMENT',
  title: 'Select EnvType',
  image: 'STAR_SELECTED',
  showBottomSeparator: true,
  button: { action: 'CHANGE_ENVIRONMENT' },
};

/**
 * Adds the row in which testers choose a backend, before the last row. In other builds this row has nothing to open, so
 * `removeRowsWithoutAction` removes it.
 */
export const addEnvironmentRow = (rows: AccountRow[]) => [
  ...rows.slice(0, -1),
  environmentRow,
  ...rows.slice(-1),
];

/** Types of rows that are useless without an action. */
const pressableTypes = ['VerticalImageText', 'LeftImageRightArrow', 'HighlightedArrowComponent'];
const isHeading = (row?: AccountRow) => row?.componentType === 'GradientView';

/** Removes rows whose action opens nothing, because the screen is missing in this build, and headings without rows. */
export function removeRowsWithoutAction(
  rows: readonly AccountRow[],
  hasAction: (action?: string) => boolean,
): AccountRow[] {
  const hasDestination = ({ componentType = '', button }: AccountRow) =>
    !pressableTypes.includes(componentType) || hasAction(button?.action);
  return rows
    .map(row => (row.components ? { ...row, components: row.components.filter(hasDestination) } : row))
    .filter(row => hasDestination(row) && !(row.componentType === 'GridLayout' && !row.components?.length))
    .filter(
      (row, index, remaining) =>
        !isHeading(row) || (remaining[index + 1] && !isHeading(remaining[index + 1])),
    );
}
