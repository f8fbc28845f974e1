import type { ReactNode } from 'react';
import { removeSpace, renderAutomationIDs } from '@/components/automation/ids';
import type { AccountRow } from '@/features/account/data/accountPage';

/** What each kind of row is given. */
export interface RowProps {
  data: AccountRow;
  /** What its action does; nothing when it has none. */
  onPress?: () => void;
  /** Its tiles. */
  children?: ReactNode;
}

/** The mark by which UI tests find a part of a row. */
export const marked = (id?: string) => renderAutomationIDs(removeSpace(id));
