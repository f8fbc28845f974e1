/*
 * Checks the address and credential of the data requests, the refusal of an empty id and the
 * loading flag of a quiet read. One application and one session serve all tests. The wrapper
 * around fetch goes in after both have started, so their own requests aren't recorded, and it
 * notes each call before passing it on.
 */
import { openSession, startApplication } from '../../../testing/application';
import type { RequestCommand } from '@/App/network/requests';
import { ask } from '@/App/network/wrapper';
import { store } from '@/App/store/handle';
import { getAppConfig, getSpecificAppConfig } from './appConfig';
import { getCitiesData, getCityList } from './masterLists';
import { getNotificationSettings } from './notificationSettings';
import { getOnboadingDataCMS, updateLoginTimeStamp } from './onboarding';
import {
  checkPatientInTavrinHis,
  deleteProfile,
  editProfile,
  getPatientProfile,
  getPatientProfileList,
} from './profiles';

const sent: { address: string; credential?: string }[] = [];

beforeAll(async () => {
  await startApplication();
  await openSession();
  const { fetch } = globalThis;
  globalThis.fetch = (address, init) => {
    // Building a Request lets the header be read whatever form init gives it. Only the scheme is
    // kept: "Bearer abc" becomes "Bearer", and no header gives undefined.
    const credential = new Request(address as string, init).headers.get('authorization')?.split(' ')[0];
    sent.push({ address: address as string, credential });
    return fetch(address, init);
  };
});
beforeEach(() => void (sent.length = 0));

const his = { _query: 'checkPatientInHis', userId: '42' };

// A row holds the creator, its command, the expected end of the address and, where it isn't
// Bearer, the credential.
test.each<[(command?: any) => unknown, RequestCommand, string, string?]>([
  [getPatientProfile, { params: { resourceType: 'Patient', userId: '42' } }, '/Patient/42'],
  [getPatientProfile, { params: his }, '/Patient/?_query=checkPatientInHis&userId=42'],
  [getPatientProfileList, { phone: '%2B971-501' }, '/Patient?mobile=%2B971-501'],
  [checkPatientInTavrinHis, { params: {} }, '/Patient/?'],
  [getAppConfig, {}, '/configuration'],
  [getAppConfig, { queryParam: {} }, '/configuration?'],
  [getSpecificAppConfig, { queryParam: { name: 'faq' } }, '/configuration?name=faq'],
  [getCityList, { queryParam: { country: 1 } }, '/cities?countryId=1'],
  [getCityList, { queryParam: { country: 1, state: 'DU' } }, '/cities?countryId=1&stateCode=DU'],
  [getNotificationSettings, { requestParams: { userId: '42' } }, '/42?'],
  [updateLoginTimeStamp, {}, '/login-timestamp'],
  // Public files are asked for by nobody in particular.
  [getCitiesData, {}, '/cities.json', 'no credential'],
  [getOnboadingDataCMS, { params: 'LIPID_PROFILE_BLOG' }, '/LIPID_PROFILE_BLOG', 'no credential'],
])('%# goes to its address', async (creator, command, end, credential = 'Bearer') => {
  // The answer may fail without harm, since only what was sent is judged.
  await ask(creator, command).catch(() => {});
  expect(sent).toHaveLength(1);
  // Compares just the ending: for '/Patient/?' the last ten characters. A parameter added at the
  // end would shift them and fail the row.
  expect(sent[0]!.address.slice(-end.length)).toBe(end);
  expect(sent[0]!.credential ?? 'no credential').toBe(credential);
});

test.each([deleteProfile, editProfile, getPatientProfile])(
  'without an id nothing is sent, which could mean everybody: %#',
  async creator => {
    // The error has to mention the id, and the empty list proves that it came before fetch was
    // called.
    await expect(ask(creator as typeof deleteProfile, { params: { id: '' } })).rejects.toThrow('id');
    expect(sent).toEqual([]);
  },
);

test('a read in the background shows no loader', async () => {
  const isFetching = () => store.getState().velmocore.SpecificAppConfig!.isFetching;
  const queryParam = { name: 'secure_points' };
  // Left unawaited so that the flag is read while the request is under way. Once it had ended, the
  // quiet and the shown read would look alike.
  const quiet = ask(getSpecificAppConfig, { queryParam, isShowLoader: false });
  expect(isFetching()).toBe(false);
  await quiet;
  const shown = ask(getSpecificAppConfig, { queryParam });
  expect(isFetching()).toBe(true);
  await shown;
});
