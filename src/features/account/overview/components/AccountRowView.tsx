/*
 * Maps the type name of a row to a component and renders the row with it. Tiles inside a row go
 * through the same component again, so they can have any type in the map and any depth. The action
 * of each row or tile is looked up separately and handed over as `onPress`.
 */
import type { ComponentType } from 'react';
import type { AccountRow } from '@/features/account/data/accountPage';
import { GradientView } from './GradientView';
import { GridView } from './GridView';
import { HighlightedArrowComponent } from './HighlightedArrowComponent';
import { LeftImageRightArrow } from './LeftImageRightArrow';
import { MoreMenuFooter } from './MoreMenuFooter';
import { PointsRow } from './PointsRow';
import { ProfileCardView } from './ProfileCardView';
import type { RowProps } from './rowProps';
import { SeparatorView } from './SeparatorView';
import { VerticalImageText } from './VerticalImageText';

/**
 * The keys must equal the `componentType` values in the page data. A row whose type is missing
 * here disappears together with its tiles.
 */
const componentsByType: Record<string, ComponentType<RowProps> | undefined> = {
  GridLayout: GridView,
  GradientView,
  VerticalImageText,
  LeftImageRightArrow,
  HighlightedArrowComponent,
  MoreMenuFooter,
  ProfileCardView,
  SeparatorView,
  VelmoSecureComponent: PointsRow,
};

interface Props {
  row: AccountRow;
  /**
   * Can return undefined, and components such as the footer then render without a press.
   */
  getAction: (action?: string) => (() => void) | undefined;
}

/** Renders a row of the page, or a tile in it, with the component that its type names. Unknown types are left out. */
export function AccountRowView({ row, getAction }: Props) {
  const RowComponent = componentsByType[row.componentType ?? ''];
  return RowComponent ? (
    <RowComponent data={row} onPress={getAction(row.button?.action)}>
      {row.components?.map((tile, index) => (
        <AccountRowView key={tile.componentKey ?? index} row={tile} getAction={getAction} />
      ))}
    </RowComponent>
  ) : null;
}
