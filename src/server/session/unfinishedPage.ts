import { hasUnsavedChanges } from '@/base/navigation/unfinished';
import { persistor, store } from '@/base/store/handle';
import { isAfterRestart } from '@/platform/restart';
import { parkPage, takeParkedPage } from './parkedJourneys';

let isWritten = false;

/**
 * A phone ends applications in the background, to make room for the camera for example. What somebody was filling in is
 * written down before. Any other page gives way to the home: many restart an application to get away from it.
 */
export function writeDownPage() {
  isWritten = hasUnsavedChanges();
  if (isWritten) parkPage();
}

/** They have come back, and everything still stands there. */
export function dropPage() {
  // A start makes the application active, too, and has yet to open what the last run has left.
  if (isWritten) takeParkedPage();
  isWritten = false;
}

/** What opens the page that was written down, if there is one. */
export async function unfinishedPage() {
  const page = takeParkedPage();
  if (!page || isAfterRestart()) return undefined;
  // A page that ends the application mustn't open again and again.
  await persistor.flush();
  const { wayBackTo } = await import('./wayBack');
  return wayBackTo(page, store.getState().userReducer.loggedInUser.userProfileList);
}
