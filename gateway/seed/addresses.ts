/*
 * Expands short rows about sample homes into complete saved addresses, grouped by the account
 * holder's patient id. A row only names its district; `toAddress` looks up the area, city, country
 * and coordinates there. The position of a row matters, because it determines the id of the
 * address and whether it is selected.
 */
import type { SavedAddress } from '../records.ts';
import { countryNames, districts } from './map/districts.ts';

/** The last element is the person's name. */
type Home = [district: string, type: string, building: string, flat: string, name: string];

/** The homes and offices of the sample patients, by the account holder's patient id. The first one is selected. */
const homes: Record<string, Home[]> = {
  '9715010000000': [
    ['al-reem', 'Home', 'Marina Heights 2', '1704', 'Mariam Al Mazrouei'],
    ['al-bateen', 'Parents', 'Villa 12', '1', 'Ahmed Al Mazrouei'],
  ],
  '9715010000020': [['jumeirah', 'Home', 'Villa 48', '1', 'Omar Haddad']],
  '9715010000030': [['jumeirah', 'Home', 'Palm Court 3', '21', 'Priya Nair']],
  '9715010000070': [
    ['downtown-dubai', 'Home', 'Boulevard Point', '2301', 'Khalid Al Marri'],
    ['business-bay', 'Office', 'Bay Square 7', '503', 'Khalid Al Marri'],
  ],
  '9715010000400': [
    ['al-majaz', 'Home', 'Corniche Tower', '905', 'Hamad Al Zaabi'],
    ['jumeirah', 'Parents', 'Villa 9', '1', 'Salma Al Zaabi'],
  ],
  '9715010000100': [['al-khalidiyah', 'Home', 'Khalidiyah Palace 1', '602', 'Salem Al Ketbi']],
  '9665510000000': [
    ['al-olaya', 'Home', 'Olaya Towers', '12', 'Abdullah Al Qahtani'],
    ['al-yasmin', 'Office', 'Yasmin Plaza', '4', 'Abdullah Al Qahtani'],
  ],
  '9665510000100': [['al-yasmin', 'Home', 'Villa 21', '1', 'Mona Al Shammari']],
};

/** An address in the format in which the app would have saved it in English. */
function toAddress(userId: string, home: Home, index: number) {
  // All five elements are strings, so the compiler doesn't notice two that are swapped in a row.
  const [districtId, addressType, buildingName, flatNumber, userName] = home;
  // A district id that doesn't exist throws here, which makes the whole call of `addresses` fail,
  // not just this row.
  const { name, city, latitude, longitude, country } = districts.find(({ id }) => id === districtId)!;
  // The second home of 9715010000070 has index 1, so its id is "9715010000070-2" and it is neither
  // primary nor selected. Reordering rows moves ids to other homes. `userId` is the account
  // holder's even where `userName` is a relative.
  const address: SavedAddress = {
    id: `${userId}-${index + 1}`,
    userId,
    userName,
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

/**
 * Each call creates new objects, so changes to one result don't affect the next. An account
 * without homes has no key at all, rather than an empty list.
 */
export const addresses = (): Record<string, SavedAddress[]> =>
  Object.fromEntries(
    Object.entries(homes).map(([userId, rows]) => [
      userId,
      rows.map((row, index) => toAddress(userId, row, index)),
    ]),
  );
