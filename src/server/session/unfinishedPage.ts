import { hasUnsavedChanges } from '@/base/navigation/unsavedChanges';
import { persistor, store } from '@/base/store/store';
import { isAfterRestart } from '@/platform/restart';
import { parkPage, takeParkedPage } from './parkedJourneys';

let isSaved = false;

/**
 * Stores the page before a phone closes the app in the background, for example to make room for the camera. Only a page
 * with unsaved changes opens again: many users restart an app to get away from a page.
 */
export function saveUnfinishedPage() {
  isSaved = hasUnsavedChanges();
  if (isSaved) parkPage();
}

/** The user has returned while the app was still open, so the stored page isn't needed. */
export function discardSavedPage() {
  // This also runs when the app starts. The page of the last run must then stay stored.
  if (isSaved) takeParkedPage();
  isSaved = false;
}

/** Returns a function that opens the stored page; undefined if there is none. */
export async function getUnfinishedPageOpener() {
  const page = takeParkedPage();
  if (!page || isAfterRestart()) return undefined;
  // If the page crashes the app, it must not open again at the next start.
  await persistor.flush();
  const { getPageOpener } = await import('./getPageOpener');
  return getPageOpener(page, store.getState().userReducer.loggedInUser.userProfileList);
}
