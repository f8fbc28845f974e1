/*
 * Sends requests straight to an in-process gateway and checks what the doctor search, its filters,
 * the free slots and the quick booking answer. The addresses are built from the endpoint tables
 * under src. The clock stands still, which keeps the slots and their expected times repeatable. A
 * guest token has to be fetched before the first test, because the shared authorization value goes
 * out with the requests.
 */
import type { BaseUrls } from '../src/server/network/endpoints/baseUrls';
import { buildEndpoints } from '../src/server/network/endpoints/endpoints';
import { environmentDocument } from '../src/server/network/endpoints/environmentDocument';
import { createGateway } from './gateway';

const endpoints = buildEndpoints(environmentDocument('http://gateway').AE!.prod as BaseUrls);
// A Thursday, 13:10 in Dubai.
const gateway = createGateway({ clock: () => Date.parse('2026-12-24T09:10:00Z') });

let authorization = '';
/**
 * Reads the authorization at call time, so the request for the guest token still goes out without
 * a token. The status isn't checked: a refusal shows up as a missing field in the test that called
 * this.
 */
async function read(address: string, language = 'en') {
  const headers = { authorization, 'accept-language': language };
  return (await gateway.fetch(new Request(address, { headers }))).json();
}
beforeAll(async () => {
  authorization = `Guest ${(await read(endpoints.BASE_URL + endpoints.AUTH_GUEST_TOKEN)).body.guestToken}`;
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
])('the search text "%s" (%s) suggests %j', async (text, language, expected) => {
  const address = `${endpoints.TELE_SEARCH_AUTO_SUGGESTION}${endpoints.GET_AUTO_SUGGESTION_SEARCHES}`;
  const { suggestions } = await read(`${address}?q=${encodeURIComponent(text)}`, language);
  const suggestedNames = names(suggestions);
  // Other suggestions may stand beside the expected ones, so they are filtered out first. With an
  // empty expected list this check passes for whatever comes back, and the next line is the one
  // that demands no suggestions.
  expect(suggestedNames.filter(name => expected.includes(name))).toEqual(expected);
  expect(suggestedNames.length > 0).toBe(expected.length > 0);
});

test.each(['en', 'ar'])('each popular search finds something in its part of the app (%s)', async language => {
  const { trendingSuggestions } = await read(endpoints.GET_TRENDING_AUTOSUGGEST, language);
  const hasResults = new Map<string, boolean>();
  for (const { searchKeyword: q, moduleType } of trendingSuggestions) {
    const groups = await read(
      `${endpoints.GET_GLOBAL_BY_AUTOSUGGEST}?${new URLSearchParams({ q, moduleType })}`,
      language,
    );
    const [{ suggestions }] = Object.values(groups) as [{ suggestions: unknown[] }];
    // One keyword without results marks its module as false for good: a later keyword with results
    // gives true && false.
    hasResults.set(moduleType, suggestions.length > 0 && hasResults.get(moduleType) !== false);
  }
  expect(Object.fromEntries(hasResults)).toEqual({
    TeleConsultation: true,
    Epharmacy: true,
    HomeCare: true,
    Carevia: true,
  });
});

const paging = 'lat=25.2&lon=55.3&pageSize=5&page=0&includeFacets=true&includeDoctors=true';

test.each([
  ['specialization:Cardiology', 2],
  ['specialization:Cardiology:language:French$,Russian', 1],
  ['specialization:General Medicine$,Dentistry:appointmentMode:online', 3],
  ['facility:Pellio Clinic Al Majaz:gender:female', 3],
  ['newDoctor:true', 3],
  ['specialization:Cardiology:experience:15:sort:experience', 1],
])('the filter %s finds %i doctors', async (query, count) => {
  const { totalItems, data } = await read(
    `${endpoints.TELE_SEARCH}/api/speciality?${paging}&q=${encodeURIComponent(query)}`,
  );
  // The page size is 5 and the highest count here is 3, so the total and the length of the page
  // can agree.
  expect([totalItems, data.length]).toEqual([count, count]);
});

test("free slots are in the future, in the market's time zone, at the clinic where the doctor works that day", async () => {
  const getSlots = async (path: string, filter: string) =>
    read(
      `${endpoints.TELE_SEARCH}/api/${path}?q=doctorHisId:D1001:startTime:2026-12-24$,2026-12-25:${filter}`,
    );
  const { data } = await getSlots('slot', 'appointmentMode:online');
  // The video shift from 12:00 to 14:00 has a slot every 20 minutes. At 13:10 the one from 13:00
  // has begun, so 13:20 comes first.
  expect(data[0]).toMatchObject({ startTime: '2026-12-24T13:20:00+04:00', doctorHisId: 'D1001' });

  const { facility } = await getSlots('slot/availibility', 'x:');
  const days = facility.map(
    ({ slotAvailability }: { slotAvailability: { availableOfflineSlots: boolean }[] }) =>
      slotAvailability.map(day => day.availableOfflineSlots),
  );
  // A row is a clinic, a column a day. Thursday is weekday 4 and Friday 5: for two clinics, 4 % 2
  // = 0 picks the first and 5 % 2 = 1 the second.
  expect(days).toEqual([
    [true, false],
    [false, true],
  ]);
});

test('the quick booking lists the doctors with the next free video slots', async () => {
  const { data } = await read(
    `${endpoints.TELE_SEARCH}/api/doctor/find?specialization=Pediatrics&appointmentMode=online&${paging}`,
  );
  // A doctor without a video slot gets Infinity, the minimum of no numbers, and would have to come
  // last.
  const nextSlotTimes = data.map(
    ({ facilityDetails }: { facilityDetails: { onlineSlot?: { startTime: string } }[] }) =>
      Math.min(
        ...facilityDetails.flatMap(({ onlineSlot }) =>
          onlineSlot ? [Date.parse(onlineSlot.startTime)] : [],
        ),
      ),
  );
  expect(nextSlotTimes).toHaveLength(3);
  // The copy from toSorted matters: sort would reorder the list itself, and the comparison would
  // pass for any order.
  expect(nextSlotTimes).toEqual(nextSlotTimes.toSorted((a: number, b: number) => a - b));
});
