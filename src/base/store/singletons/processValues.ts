/** Values of the running process, read where the store would be too slow or too far. Never persisted. */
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
