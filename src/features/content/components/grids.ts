import { ContentAutomationIds } from '@/components/automation/contentIds';
import { HomecareAutomationIds } from '@/components/automation/homecareIds';
import type { ContentComponent } from '../logic/components';
import { reportAsBanners, reportAsList } from '../logic/gridReports';
import { createGrid } from './GridBlock';

const componentType = (data: ContentComponent) => data.component_type ?? 'Express Banner';

const ids = HomecareAutomationIds.HC_HOMEPAGE;

// Sizes are for a window with a width of 414.

export const ThreeInOne = createGrid({
  columns: 3,
  gap: 12.5,
  picture: [119, 88],
  reports: reportAsList('3in1'),
});
export const SixInOne = createGrid({
  columns: 3,
  gap: 12.5,
  picture: [119, 84],
  ids: { PRESS: ids.SIX_IN_ONE_BANNER_CLICK },
  reports: reportAsList('6in1'),
});
export const EightInOne = createGrid({
  columns: 4,
  gap: 10,
  picture: [88, 88],
  ids: { PRESS: ids.EIGHT_IN_ONE_BANNER_CLICK },
  reports: reportAsList('8in1'),
});
export const TwelveInOne = createGrid({
  columns: 6,
  gap: 12,
  scrollsSideways: true,
  picture: [112, 84],
  reports: reportAsList('12in1'),
});
export const BusinessUnits = createGrid({ columns: 4, gap: 10, picture: [88, 88], isBare: true });
export const TwoInOne = createGrid({
  columns: 2,
  gap: 12,
  picture: [185, 169],
  banner: 'stretch',
  ids: { PRESS: ids.TWO_IN_ONE_BANNER_CLICK },
  reports: reportAsBanners(count => (count > 2 ? 'Four in One Banner' : 'Two in One Banner')),
});

export const OneBanner = createGrid({
  columns: 1,
  gap: 0,
  picture: [382, 148],
  banner: 'stretch',
  ids: ContentAutomationIds.EXPRESS_BANNER,
  reports: reportAsBanners(() => 'Express Banner', componentType, componentType),
});
export const FourInOneBanner = createGrid({
  columns: 2,
  gap: 12,
  maxTiles: 4,
  picture: [1, 1],
  banner: 'contain',
  ids: { PRESS: ids.FOUR_IN_ONE_BANNER_CLICK },
  reports: reportAsBanners(() => 'four-in-one Banner', 'four-in-one Banner'),
});
export const FiveInOneBanner = createGrid({
  columns: 4,
  gap: 12,
  maxTiles: 5,
  hasWideFirstTile: true,
  picture: [1, 1],
  banner: 'contain',
  ids: { PRESS: ids.FIVE_IN_ONE_BANNER_CLICK },
  reports: reportAsBanners(() => 'five-in-one Banner', 'five-in-one Banner'),
});
