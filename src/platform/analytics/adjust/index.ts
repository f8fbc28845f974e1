import { NativeModules } from 'react-native';
import { settings } from '../../settings';
import type { Attribution } from './types';

type Sdk = typeof import('react-native-adjust');

async function startSdk(): Promise<Sdk | undefined> {
  // An update over the air can have a key, although the installed app lacks Adjust's native code. Loading the package
  // would then close the app, even if the error is caught.
  if (!settings.attribution || !NativeModules.Adjust) return undefined;
  const sdk = await import('react-native-adjust');
  const { Adjust, AdjustConfig, AdjustThirdPartySharing } = sdk;
  const config = new AdjustConfig(settings.attribution.key, settings.attribution.environment);
  config.disableDeviceIdsReading();
  // On iPhones, Apple would otherwise tell advertising networks about the installation.
  config.disableSkanAttribution();
  config.disableAdServices();
  // Only if this comes before the start, Adjust knows it before the first report.
  Adjust.trackThirdPartySharing(new AdjustThirdPartySharing(false));
  Adjust.initSdk(config);
  return sdk;
}

/** The SDK after its start; undefined in builds without Adjust, and if the start has failed. */
let startedSdk: Promise<Sdk | undefined> | undefined;

/** Calls the SDK. Nobody waits for the result, and nobody is told about failures. */
async function callSdk(call: (sdk: Sdk) => void) {
  try {
    const sdk = await startedSdk;
    if (sdk) call(sdk);
  } catch {
    // The app works without Adjust.
  }
}

/** Our own names of events are in capitals. An event without a token in the settings still has its name. */
const isToken = (text: string) => /^[a-z\d]+$/.test(text);

export const adjust: Attribution = {
  start: () => void (startedSdk ??= startSdk().catch(() => undefined)),

  // The partner parameters are for other companies, which get nothing.
  trackEvent: ({ token, callbackParameters, revenue }) =>
    void callSdk(({ Adjust, AdjustEvent }) => {
      if (!isToken(token)) return;
      const event = new AdjustEvent(token);
      for (const [name, value] of Object.entries(callbackParameters))
        event.addCallbackParameter(name, String(value));
      if (revenue) event.setRevenue(revenue.amount, revenue.currency);
      Adjust.trackEvent(event);
    }),

  setPushToken: token => void callSdk(({ Adjust }) => Adjust.setPushToken(token)),

  processDeeplink: link =>
    void callSdk(({ Adjust, AdjustDeeplink }) => Adjust.processDeeplink(new AdjustDeeplink(link))),

  async resolveDeepLink(link) {
    const sdk = await startedSdk;
    if (!sdk) return '';
    return new Promise(resolve => {
      sdk.Adjust.processAndResolveDeeplink(new sdk.AdjustDeeplink(link), target =>
        // Adjust returns a link that it doesn't know. The caller's own link still has all parameters.
        resolve(target && target !== link ? target : ''),
      );
    });
  },
};
