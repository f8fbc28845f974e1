import { declareGiven } from './givenOutside';
import { declareSlots } from './slots';

/** What only pages outside this repository need. They come after the first screen, which doesn't wait for it. */
export function readyForOthers() {
  declareSlots();
  declareGiven();
}
