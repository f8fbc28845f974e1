import { preloadScreen } from '@/base/navigation/createStack';
import { TAB_BAR } from '@/base/navigation/screenLocations';
import { declareGiven } from './givenOutside';
import { declareSlots } from './slots';

/** What only pages outside this repository need. They come after the first screen, which doesn't wait for it. */
export function readyForOthers() {
  declareSlots();
  declareGiven();
  // They open any page by its name, also one in a tab.
  void preloadScreen(TAB_BAR);
}
