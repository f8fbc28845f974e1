/** The cities of each country by their state or region. All entries have the format "id | English | Arabic". */
const citiesByState: Record<string, Record<string, string[]>> = {
  AE: {
    'AZ | Abu Dhabi | أبوظبي': [
      '101 | Abu Dhabi | أبوظبي',
      '102 | Al Ain | العين',
      '103 | Al Dhafra | الظفرة',
    ],
    'DU | Dubai | دبي': ['104 | Dubai | دبي'],
    'SH | Sharjah | الشارقة': ['105 | Sharjah | الشارقة', '106 | Khor Fakkan | خورفكان'],
    'AJ | Ajman | عجمان': ['107 | Ajman | عجمان'],
    'UQ | Umm Al Quwain | أم القيوين': ['108 | Umm Al Quwain | أم القيوين'],
    'RK | Ras Al Khaimah | رأس الخيمة': ['109 | Ras Al Khaimah | رأس الخيمة'],
    'FU | Fujairah | الفجيرة': ['110 | Fujairah | الفجيرة'],
  },
  SA: {
    '01 | Riyadh | الرياض': ['201 | Riyadh | الرياض', '202 | Al Kharj | الخرج'],
    '02 | Makkah | مكة المكرمة': ['203 | Jeddah | جدة', '204 | Makkah | مكة المكرمة', '205 | Taif | الطائف'],
    '03 | Madinah | المدينة المنورة': ['206 | Madinah | المدينة المنورة', '207 | Yanbu | ينبع'],
    '04 | Eastern Province | المنطقة الشرقية': [
      '208 | Dammam | الدمام',
      '209 | Khobar | الخبر',
      '210 | Al Ahsa | الأحساء',
    ],
    '05 | Qassim | القصيم': ['211 | Buraydah | بريدة'],
    '06 | Hail | حائل': ['212 | Hail | حائل'],
    '07 | Tabuk | تبوك': ['213 | Tabuk | تبوك'],
    '14 | Asir | عسير': ['214 | Abha | أبها', '215 | Khamis Mushait | خميس مشيط'],
  },
};

const splitEntry = (text: string) => text.split(' | ') as [string, string, string];

export const statesOf = (country: string) =>
  Object.keys(citiesByState[country] ?? {}).map(entry => {
    const [stateCode, en, ar] = splitEntry(entry);
    return { stateCode, en, ar };
  });

/** The English name of the state or region to which a city belongs. */
export function findStateOfCity(city: string) {
  const [state] =
    Object.values(citiesByState)
      .flatMap(states => Object.entries(states))
      .find(([, cities]) => cities.some(entry => splitEntry(entry)[1] === city)) ?? [];
  return state && splitEntry(state)[1];
}

/** The cities of a country, or of one of its states. */
export const citiesOf = (country: string, state?: string) =>
  Object.entries(citiesByState[country] ?? {})
    .filter(([entry]) => !state || splitEntry(entry)[0] === state)
    .flatMap(([, cities]) =>
      cities.map(city => {
        const [cityId, en, ar] = splitEntry(city);
        return { cityId, en, ar };
      }),
    );
