import type { SavedAddress } from '../records.ts';
import { countryNames, districts } from './map/districts.ts';

type Home = [district: string, type: string, building: string, flat: string];

/** Where the ready-made patients live and work, by the account holder's patient id; the first one is in use. */
const homes: Record<string, Home[]> = {
  '9715010000000': [
    ['al-reem', 'Home', 'Marina Heights 2', '1704'],
    ['al-bateen', 'Parents', 'Villa 12', ''],
  ],
  '9715010000020': [['jumeirah', 'Home', 'Villa 48', '']],
  '9715010000030': [['jumeirah', 'Home', 'Palm Court 3', '21']],
  '9715010000070': [
    ['downtown-dubai', 'Home', 'Boulevard Point', '2301'],
    ['business-bay', 'Office', 'Bay Square 7', '503'],
  ],
  '9715010000400': [
    ['al-majaz', 'Home', 'Corniche Tower', '905'],
    ['jumeirah', 'Parents', 'Villa 9', ''],
  ],
  '9715010000100': [['al-khalidiyah', 'Home', 'Khalidiyah Palace 1', '602']],
  '9665510000000': [
    ['al-olaya', 'Home', 'Olaya Towers', '12'],
    ['al-yasmin', 'Office', 'Yasmin Plaza', '4'],
  ],
  '9665510000100': [['al-yasmin', 'Home', 'Villa 21', '']],
};

/** An address as the application would have saved it in English. */
function toAddress(userId: string, [districtId, addressType, buildingName, flatNumber]: Home, index: number) {
  const { name, city, latitude, longitude, country } = districts.find(({ id }) => id === districtId)!;
  const address: SavedAddress = {
    id: `${userId}-${index + 1}`,
    userId,
    addressType,
    buildingName,
    flatNumber,
    landmark: '',
    areaName: name.en,
    cityName: city.en,
    countryName: countryNames[country].en,
    formattedAddress: [name, city, countryNames[country]].map(({ en }) => en).join(' - '),
    latLong: `${latitude},${longitude}`,
    primary: index === 0,
    selected: index === 0,
  };
  return address;
}

export const addresses = (): Record<string, SavedAddress[]> =>
  Object.fromEntries(
    Object.entries(homes).map(([userId, rows]) => [
      userId,
      rows.map((row, index) => toAddress(userId, row, index)),
    ]),
  );
