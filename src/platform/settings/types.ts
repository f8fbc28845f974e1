/**
 * The settings that can differ between builds. Anybody can read them from a build, so they must not contain secrets.
 */
export interface Settings {
  /** "PROD" in the published app. */
  environmentName: string;
  /** The hosts of static files. They end with "/", and contain the document with the environment's settings. */
  staticHost: string;
  preProductionStaticHost: string;
  /** A copy of a real backend's document, for a first start that can't download it. */
  environmentDocument?: Record<string, Record<string, Record<string, string>>>;
  /** The URL for crash reports. If it is empty, nothing is sent. */
  crashReportsAddress: string;
  /** The URL of the flag service, and the key of the environment there. */
  flagsAddress: string;
  flagsKey: string;
  /** The public websites of both markets. They end with "/". */
  websiteAE: string;
  websiteSA: string;
  /** The attribution service's URLs that open the app. They end with "/". The service has to resolve the short ones. */
  campaignLinks: string;
  shortLinks: string;
  /** The URL of the geocoding service, which finds the address of a position. It ends with "/". */
  geocodeAddress: string;
  mapKeyAE: string;
  mapKeySA: string;
  /** The URL of the map's style, with `{language}` in the place of the language. */
  mapStyle: string;
  /** The size of the visible map when the user selects an address, in degrees. */
  mapReach: number;
  callCentreAE: string;
  callCentreSA: string;
  supportNumberAE: string;
  supportNumberSA: string;
  /** The names of the clinics whose follow-up appointments are free, one per line. */
  followUpClinics: string;
  /** The merchant ids for Apple Pay. Where an id is empty, Apple Pay isn't offered. */
  applePayClinics: string;
  applePayHospitals: string;
  /** The licence and the name of the clinic that reports contain for packages without a clinic. */
  packageClinicId: string;
  packageClinicName: string;
  /** The URL of a page that shows a Word file, whose URL the page gets as `src`. Empty if there is no such page. */
  officeViewer: string;
  appAnalyticsId: string;
  /** Adjust's token of the app, and the environment to which the app reports. Without them, Adjust gets nothing. */
  attribution?: { key: string; environment: 'production' | 'sandbox' };
  /** Adjust's tokens of the events: "NAME:token,..." */
  attributionTokens: string;
  /** The URL to which received push messages are reported. */
  pushLogAddress: string;
}
