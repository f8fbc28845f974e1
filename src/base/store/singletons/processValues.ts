/** Values of the running process, for code that can't read the store or would be slowed down by it. Never stored. */
export const processValues = {
  countryCode: '',
  languageCode: '',
  timeZoneString: '',
  userId: '',
  disableLocalAPICache: false,
  appVersion: '',
  deviceID: '',
  nativePlatform: '',
  lastActiveRoute: '',
};
