import type { Bases } from '../src/server/network/endpoints/bases';
import { buildEndpoints } from '../src/server/network/endpoints/endpoints';
import { environmentDocument } from '../src/server/network/endpoints/environmentDocument';
import { createGateway } from './gateway';

const at = buildEndpoints(environmentDocument('http://gateway').AE!.prod as Bases);
// A Thursday, 13:10 in Dubai.
const gateway = createGateway({ clock: () => Date.parse('2026-12-24T09:10:00Z') });

let authorization = '';
async function read(address: string, language = 'en') {
  const headers = { authorization, 'accept-language': language };
  return (await gateway.fetch(new Request(address, { headers }))).json();
}
beforeAll(async () => {
  authorization = `Guest ${(await read(at.BASE_URL + at.AUTH_GUEST_TOKEN)).body.guestToken}`;
});

const names = (list: { name: string }[]) => list.map(({ name }) => name);

test.each([
  ['derm', 'en', ['Dermatology']],
  ['skin', 'en', ['Dermatology']],
  ['جلد', 'ar', ['الأمراض الجلدية']],
  ['امراض القلب', 'ar', ['أمراض القلب']],
  ['sara hadd', 'en', ['Dr. Sara Haddad']],
  ['سارة', 'ar', ['د. سارة حداد']],
  ['marina', 'en', ['Pellio Clinic Dubai Marina']],
  ['olaya', 'en', []],
])('"%s" (%s) suggests', async (text, language, expected) => {
  const address = `${at.TELE_SEARCH_AUTO_SUGGESTION}${at.GET_AUTO_SUGGESTION_SEARCHES}`;
  const { suggestions } = await read(`${address}?q=${encodeURIComponent(text)}`, language);
  const listed = names(suggestions);
  expect(listed.filter(name => expected.includes(name))).toEqual(expected);
  expect(listed.length > 0).toBe(expected.length > 0);
});

test.each(['en', 'ar'])(
  'each popular search finds something in its part of the application (%s)',
  async language => {
    const { trendingSuggestions } = await read(at.GET_TRENDING_AUTOSUGGEST, language);
    const found = new Map<string, boolean>();
    for (const { searchKeyword: q, moduleType } of trendingSuggestions) {
      const groups = await read(
        `${at.GET_GLOBAL_BY_AUTOSUGGEST}?${new URLSearchParams({ q, moduleType })}`,
        language,
      );
      const [{ suggestions }] = Object.values(groups) as [{ suggestions: unknown[] }];
      found.set(moduleType, suggestions.length > 0 && found.get(moduleType) !== false);
    }
    expect(Object.fromEntries(found)).toEqual({
      TeleConsultation: true,
      Epharmacy: true,
      HomeCare: true,
      Carevia: true,
    });
  },
);

const page = 'lat=25.2&lon=55.3&pageSize=5&page=0&includeFacets=true&includeDoctors=true';

test.each([
  ['specialization:Cardiology', 2],
  ['specialization:Cardiology:language:French$,Russian', 1],
  [`specialization:${encodeURIComponent('General Medicine$,Dentistry')}:appointmentMode:online`, 3],
  ['facility:Pellio%20Clinic%20Al%20Majaz:gender:female', 3],
  ['newDoctor:true', 3],
  ['specialization:Cardiology:experience:15:sort:experience', 1],
])('%s is answered with %i doctors', async (query, count) => {
  const { totalItems, data } = await read(
    `${at.TELE_SEARCH}/api/speciality?${page}&q=${encodeURIComponent(query)}`,
  );
  expect([totalItems, data.length]).toEqual([count, count]);
});

test('free times are to come, in the market’s own time, at the clinic where the doctor is that day', async () => {
  const ask = async (path: string, wanted: string) =>
    read(`${at.TELE_SEARCH}/api/${path}?q=doctorHisId:D1001:startTime:2026-12-24$,2026-12-25:${wanted}`);
  const { data } = await ask('slot', 'appointmentMode:online');
  expect(data[0]).toMatchObject({ startTime: '2026-12-24T13:20:00+04:00', doctorHisId: 'D1001' });

  const { facility } = await ask('slot/availibility', 'x:');
  const days = facility.map(
    ({ slotAvailability }: { slotAvailability: { availableOfflineSlots: boolean }[] }) =>
      slotAvailability.map(day => day.availableOfflineSlots),
  );
  expect(days).toEqual([
    [true, false],
    [false, true],
  ]);
});

test('the quick booking names the doctors who are free soonest in the wanted way', async () => {
  const { data } = await read(
    `${at.TELE_SEARCH}/api/doctor/find?specialization=Pediatrics&appointmentMode=online&${page}`,
  );
  const soonest = data.map(
    ({ facilityDetails }: { facilityDetails: { onlineSlot?: { startTime: string } }[] }) =>
      Math.min(
        ...facilityDetails.flatMap(({ onlineSlot }) =>
          onlineSlot ? [Date.parse(onlineSlot.startTime)] : [],
        ),
      ),
  );
  expect(soonest).toHaveLength(3);
  expect(soonest).toEqual(soonest.toSorted((a: number, b: number) => a - b));
});
