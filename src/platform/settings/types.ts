/** What differs from build to build. All of it can be read out of a build, so nothing here is a secret. */
export interface Settings {
  /** "PROD" in the shipped application. */
  environmentName: string;
  /** Static file hosts, ending with "/": where the environment document lies. */
  staticHost: string;
  preProductionStaticHost: string;
  /** Crash reporting; nothing is sent when empty. */
  crashReportsAddress: string;
  /** Flag service: address and environment key. */
  flagsAddress: string;
  flagsKey: string;
  /** The public website of each market, ending with "/". */
  websiteAE: string;
  websiteSA: string;
  /** Addresses of the attribution service that open the application, ending with "/". It has to resolve the short ones. */
  campaignLinks: string;
  shortLinks: string;
  /** The service that names places, ending with "/". */
  geocodeAddress: string;
  mapKeyAE: string;
  mapKeySA: string;
  /** The look of the map, with `{language}` where its language stands. */
  mapStyle: string;
  /** How much of it is in sight where somebody pins down an address, in degrees. */
  mapReach: number;
  callCentreAE: string;
  callCentreSA: string;
  supportNumberAE: string;
  supportNumberSA: string;
  /** Names of the clinics whose follow-ups are free, one a line. */
  followUpClinics: string;
  /** The merchants of Apple Pay; it isn't offered where they are empty. */
  applePayClinics: string;
  applePayHospitals: string;
  /** The clinic that reports name for a package without one: its licence and name. */
  packageClinicId: string;
  packageClinicName: string;
  /** The page that shows a Word file whose address it gets as `src`; empty where there is none. */
  officeViewer: string;
  appAnalyticsId: string;
  /** "NAME:token,..." */
  attributionTokens: string;
  /** Where received pushes are reported to. */
  pushLogAddress: string;
}
