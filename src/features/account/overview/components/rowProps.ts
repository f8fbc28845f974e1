import type { ReactNode } from 'react';
import { removeSpace, renderAutomationIDs } from '@/components/automation/ids';
import type { AccountRow } from '@/features/account/data/accountPage';

/** The props of every component that renders a row. */
export interface RowProps {
  data: AccountRow;
  /** Runs the action of the row. Undefined if there is none. */
  onPress?: () => void;
  /** The tiles of the row. */
  children?: ReactNode;
}

/** The automation id of a part of a row. The content service's ids can contain spaces, which are removed. */
export const getAutomationProps = (id?: string) => renderAutomationIDs(removeSpace(id));
