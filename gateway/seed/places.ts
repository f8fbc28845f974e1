/** The delivery zones of the pharmacies. `edges` contains the southern, northern, western and eastern edge. */
const zones = [
  { market: 'AE', id: 'DXB', name: 'Dubai', edges: [24.79, 25.36, 54.89, 55.65] },
  { market: 'AE', id: 'SHJ', name: 'Sharjah and Ajman', edges: [25.28, 25.46, 55.36, 55.75] },
  { market: 'AE', id: 'AUH', name: 'Abu Dhabi', edges: [24.2, 24.62, 54.25, 54.8] },
  { market: 'AE', id: 'AAN', name: 'Al Ain', edges: [24.05, 24.35, 55.55, 55.85] },
  { market: 'SA', id: 'RUH', name: 'Riyadh', edges: [24.4, 25.1, 46.4, 47.1] },
  { market: 'SA', id: 'JED', name: 'Jeddah', edges: [21.25, 21.85, 39.05, 39.4] },
] as const;

/** Pharmacies deliver only within their own market. */
export const findDeliveryZones = (country: string, latitude: number, longitude: number) =>
  zones.filter(({ market, edges: [south, north, west, east] }) => {
    return (
      market === country && latitude >= south && latitude <= north && longitude >= west && longitude <= east
    );
  });

/** The location that is used until the user's own location is known. */
export const defaultPlaces = {
  AE: {
    area: { en: 'Downtown Dubai', ar: 'وسط مدينة دبي' },
    city: { en: 'Dubai', ar: 'دبي' },
    country: { en: 'United Arab Emirates', ar: 'الإمارات العربية المتحدة' },
    latLong: '25.1972,55.2744',
  },
  SA: {
    area: { en: 'Al Olaya', ar: 'العليا' },
    city: { en: 'Riyadh', ar: 'الرياض' },
    country: { en: 'Saudi Arabia', ar: 'المملكة العربية السعودية' },
    latLong: '24.6907,46.6851',
  },
};
