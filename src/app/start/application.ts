/*
 * Prepares the app in a fixed sequence and hands back its root component. The store, languages and
 * session start first, then callbacks and journeys are registered, and only then is the
 * initialization awaited. If a step before that throws, the promise is rejected, and
 * loadApplication runs the whole sequence again after its delay.
 */
import { skipSplash } from '@/app/splash/skipSplash';
import { Analytics } from '@/base/analytics/appAnalytics';
import { processValues } from '@/base/store/singletons/processValues';
import { setContentBlocks } from '@/components/screen/ContentBlocks';
import { answerCloseAllModals } from '@/components/sheets/useForcedClose';
import { readFirstActivities } from '@/features/activities/shared/useActivities';
import { consultationJourney } from '@/features/booking/instant/logic/pausedConsultation';
import { bookingJourney, quickBookingJourney } from '@/features/booking/shared/pausedBooking';
import { packageJourney } from '@/features/packages/shared/packageJourney';
import { resumeOpenPayments } from '@/features/payment/shared/resumeOpenPayments';
import { setOpenBookingsReader } from '@/features/person/shared/openBookings';
import { prescriptionJourney } from '@/features/pharmacy/prescriptions/logic/prescriptionJourney';
import { cartJourney } from '@/features/pharmacy/shared/cartJourney';
import { wishJourney } from '@/features/pharmacy/shared/productJourney';
import { crashReports } from '@/platform/crashReports';
import { device } from '@/platform/device';
import { addJourney } from '@/server/session/journeys';
import { syncWithOtherWindows } from '@/server/session/otherWindows';
import { afterSignIn, beforeSignedIn } from '@/server/session/signedIn';
import { startSession } from '@/server/session/start';
import { App } from './App';
import { initializeApp } from './initializeApp';
import { startLanguages, startOutsideTexts } from './languages';
import { pageBlocks } from './pageBlocks';
import { startStore } from './store';

/** Other apps on a phone could read the log. */
function silenceConsole() {
  for (const output of ['log', 'info', 'warn', 'error'] as const) console[output] = () => {};
}

/** Creates the store, registers what earlier layers need from later ones, and returns the app, ready to render. */
export async function openApplication() {
  // Comes first, so that the steps below run with crash reports started. Version 1.2.0 with build
  // 34 gives 1.2.0+34.
  crashReports.start(`${device.version}+${device.buildNumber}`);
  if (!__DEV__) silenceConsole();
  startStore();
  startLanguages();
  startSession();
  syncWithOtherWindows();
  answerCloseAllModals();
  beforeSignedIn(readFirstActivities);
  // The arrow function drops the promise, so whatever runs this callback can't wait for the
  // payments.
  afterSignIn(() => void resumeOpenPayments());
  addJourney(bookingJourney);
  addJourney(quickBookingJourney);
  addJourney(consultationJourney);
  addJourney(packageJourney);
  addJourney(wishJourney);
  addJourney(cartJourney);
  addJourney(prescriptionJourney);
  // The import runs when the open bookings are read, so registering the reader doesn't load that
  // module during the start.
  setOpenBookingsReader(async () => {
    const { readOpenBookings } = await import('@/features/activities/shared/readOpenBookings');
    return readOpenBookings();
  });
  setContentBlocks(pageBlocks);
  void Analytics.init();
  Object.assign(processValues, { appVersion: device.version, nativePlatform: device.platform });
  // Not awaited, so the start doesn't depend on it. Code that runs before the device has answered
  // can't count on this id.
  void device.id().then(id => (processValues.deviceID = id));
  // If initializeApp fails, skipSplash doesn't run. A failure of either is reported and goes no
  // further, so the app is still returned. Without the catch, loadApplication would start all
  // over.
  await initializeApp()
    .then(skipSplash)
    .catch(error => crashReports.error(error));
  startOutsideTexts();
  return App;
}
