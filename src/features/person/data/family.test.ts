import { store } from '@/base/store/store';
import { signIn, startApplication } from '../../../../testing/application';
import { advanceClock } from '../../../../testing/clock';
import { openRoutes } from '../../../../testing/routes';
import { switchPatient, removeMember } from './family';
import { refreshProfiles } from './profileList';

const user = () => store.getState().userReducer.loggedInUser;
const ids = () => user().userProfileList.map(({ resource }) => resource.id);

test('a removed member doesn’t return with a late answer, and is no longer the active patient', async () => {
  const { gateway } = await startApplication();
  await openRoutes('TabBar');
  await signIn('501000007');
  const [holder, wife, son, daughter] = user().userProfileList.map(({ resource }) => resource);
  switchPatient(wife!);
  expect(user()).toMatchObject({
    selectedUser: { userId: wife!.id, name: 'Noura Al Marri' },
    bookingForUser: { id: wife!.id, status: 'verified' },
  });

  // The answer with the old list arrives after the removal.
  const { fetch } = globalThis;
  globalThis.fetch = async (...request) => {
    const answer = await fetch(...request);
    if (String(request[0]).includes('mobile=')) await new Promise(resolve => setTimeout(resolve, 3000));
    return answer;
  };
  const reading = refreshProfiles();
  await advanceClock(100);
  await removeMember(wife!.id!);
  await advanceClock(5000);
  await reading;
  globalThis.fetch = fetch;
  expect(ids()).toEqual([holder!.id, son!.id, daughter!.id]);
  expect(user().selectedUser).toMatchObject({ userId: holder!.id, name: 'Khalid Al Marri' });
  expect(user().bookingForUser).toBeUndefined();

  gateway.simulatedFailures = [{ path: 'Patient', mode: 'fail', status: 500, times: 1, ms: 0 }];
  await expect(removeMember(son!.id!)).rejects.toMatchObject({ errorCode: 500 });
  expect(ids()).toEqual([holder!.id, son!.id, daughter!.id]);
});
