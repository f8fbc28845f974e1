import { COMPONENT_TYPE } from '@/base/constants/content';
import { CatalogueAutomationIds } from '@/components/automation/catalogueIds';
import { getTileActions } from '../logic/categories';
import type { BlockProps } from '../logic/components';
import { useBlockAnalytics } from '../logic/useBlockAnalytics';
import { GridBlock } from './GridBlock';

interface GridFields {
  imageShape: string;
  showTitle: boolean;
  perRow: number;
}

/** Specialities, categories or doctors as circles or squares, three or four in a row. */
export function CategoryList({ data }: BlockProps<GridFields>) {
  const { openTile, openAll } = getTileActions(data, useBlockAnalytics());
  const { imageShape, showTitle, perRow, component_type } = data;
  const columns = perRow === 3 || component_type === COMPONENT_TYPE.SIX_IN_ONE_BANNER ? 3 : 4;
  return (
    <GridBlock
      // The editor's link is left out here, since `openAll` reports the press before it follows that link.
      data={{ ...data, viewAll: { showViewAllLink: !!openAll && !!data.viewAll?.showViewAllLink } }}
      grid={{
        columns,
        gap: 10,
        picture: [1, 1],
        circle: imageShape === 'rectangle' ? undefined : 84,
        hidesName: !showTitle,
        ids: CatalogueAutomationIds.PRODUCT_ITEM,
      }}
      onOpen={openTile}
      onViewAll={openAll}
    />
  );
}
