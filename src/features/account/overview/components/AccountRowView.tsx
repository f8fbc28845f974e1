import type { ComponentType } from 'react';
import type { AccountRow } from '@/features/account/data/accountPage';
import { GradientView } from './GradientView';
import { GridView } from './GridView';
import { HighlightedArrowComponent } from './HighlightedArrowComponent';
import { LeftImageRightArrow } from './LeftImageRightArrow';
import { MoreMenuFooter } from './MoreMenuFooter';
import { ProfileCardView } from './ProfileCardView';
import { PointsRow } from './PointsRow';
import type { RowProps } from './rowProps';
import { SeparatorView } from './SeparatorView';
import { VerticalImageText } from './VerticalImageText';

const kinds: Record<string, ComponentType<RowProps> | undefined> = {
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
  actionOf: (action?: string) => (() => void) | undefined;
}

/** A row of the page, or a tile in one, drawn as its type says. An unknown type draws nothing. */
export function AccountRowView({ row, actionOf }: Props) {
  const Kind = kinds[row.componentType ?? ''];
  return Kind ? (
    <Kind data={row} onPress={actionOf(row.button?.action)}>
      {row.components?.map((tile, index) => (
        <AccountRowView key={tile.componentKey ?? index} row={tile} actionOf={actionOf} />
      ))}
    </Kind>
  ) : null;
}
