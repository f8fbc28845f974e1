/*
 * Starts the application as a side effect of being loaded: it holds the launch screen, sets up the
 * store and what relies on it, and registers the root component last. The steps run synchronously,
 * in the order written.
 */
import { registerRootComponent } from 'expo';
import { velmoBaseInterceptorForAPI } from '@/App/network/wrapper';
import { followOtherWindows } from '@/App/session/otherWindows';
import { startSession } from '@/App/session/start';
import { processValues } from '@/App/store/singletons/processValues';
import { answerCloseAllModals } from '@/common/components/sheets/usePutAway';
import { setCommandSender } from '@/common/helpers/sendCommand';
import { crashReports } from '@/platform/crashReports';
import { device } from '@/platform/device';
import { launchScreen } from '@/platform/launchScreen';
import { IntermediateryInitializerComponent } from './IntermediateryInitializerComponent';
import { startLanguages } from './languages';
import { startStore } from './store';

/** What a build logs could be read by others on the phone. */
function silenceConsole() {
  for (const output of ['log', 'info', 'warn', 'error'] as const) console[output] = () => {};
}

launchScreen.hold();
// Comes before the session and the other followers, because the store handle throws on any use
// until it has been filled.
startStore();
startLanguages();
startSession();
followOtherWindows();
answerCloseAllModals();
setCommandSender(velmoBaseInterceptorForAPI);
crashReports.start(`${device.version}+${device.buildNumber}`);
if (!__DEV__) silenceConsole();
Object.assign(processValues, { appVersion: device.version, nativePlatform: device.platform });
// Nobody waits for this promise, so the first render can come before deviceID is set. Code that
// must have the id awaits device.id() itself, as loadFlags does.
void device.id().then(id => (processValues.deviceID = id));
registerRootComponent(IntermediateryInitializerComponent);
