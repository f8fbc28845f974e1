import { preloadScreen } from '@/base/navigation/createStack';
import { TAB_BAR } from '@/base/navigation/screenLocations';
import { acceptOutsideParams } from './outsideParams';
import { declareSlots } from './slots';

/** Prepares what only pages outside this repository need. Call it after the first screen, which doesn't need this. */
export function prepareForOutsidePages() {
  declareSlots();
  acceptOutsideParams();
  // Outside pages open any screen by its name, also one in a tab.
  void preloadScreen(TAB_BAR);
}
