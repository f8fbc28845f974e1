import { store } from '@/base/store/store';
import { settings } from '@/platform/settings';
import { accessTokenOf } from '@/server/network/tokenSelectors';
import { openSession, startApplication } from '../testing/application';
import { getWaitingRoom, waitingRoom } from './waitingRoom';

test('there is a text for everything that the waiting room shows', () => {
  const { texts } = getWaitingRoom({ translate: ({ en }: { en: string }) => en } as never, () => ({}));
  const usedTexts = [...waitingRoom.matchAll(/\btexts\.(\w+)/g)].map(([, name]) => name);
  expect(usedTexts).not.toHaveLength(0);
  expect(Object.keys(texts)).toEqual(expect.arrayContaining(usedTexts));
});

test('the waiting room offers open health questions, but not in the last five minutes before the visit', async () => {
  jest.setSystemTime(new Date('2026-12-24T08:00:00Z'));
  const { gateway } = await startApplication();
  await openSession('501000000');
  const start = Date.parse(gateway.state.appointments['400005']!.start!);
  const getTimeLeft = async (minutesBefore: number) => {
    jest.setSystemTime(start - minutesBefore * 60_000);
    const address = `${settings.staticHost}website/ae/doctor-consultation/appointments/400005/visit`;
    const answer = await fetch(address, {
      headers: { authorization: `Bearer ${accessTokenOf(store.getState())}` },
    });
    return (await answer.json()).questions?.consultationTime;
  };
  expect(await getTimeLeft(12)).toBeUndefined();
  delete gateway.state.healthProfiles['9715010000000'];
  expect(await getTimeLeft(12)).toBe('12m 0s');
  expect(await getTimeLeft(5)).toBeUndefined();
});
