import { act, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { openSession, startApplication } from '../../../../testing/application';
import { drawScreens } from '../../../../testing/screens';
import { store } from '@/base/store/handle';
import { BottomModal } from '@/components/sheets/BottomModal';
import { answerCloseAllModals } from '@/components/sheets/usePutAway';
import { wishListMapSelector } from '@/server/network/commonService';
import { leaveWish } from './leftWishes';
import { keepProduct, readSaved } from './savedProducts';

const [zinc, iron] = ['21331', '21321'];

test('what the shop has saved or removed counts, also while nobody can read the list', async () => {
  const { gateway } = await startApplication();
  await openSession('501000007');
  await keepProduct(zinc, true);
  const saved = () => Object.keys(wishListMapSelector(store.getState()).data).sort();
  const { fetch } = globalThis;
  const road = jest
    .spyOn(globalThis, 'fetch')
    .mockImplementation(async (address, init) =>
      /wishlist/.test(String(address)) && (init?.method ?? 'GET') === 'GET'
        ? new Response('', { status: 500 })
        : fetch(address, init),
    );
  await keepProduct(iron, true);
  expect(saved()).toEqual([iron, zinc]);
  await keepProduct(zinc, false);
  expect(saved()).toEqual([iron]);
  // What nobody has confirmed changes nothing.
  gateway.troubles.push({ path: 'wishlist', mode: 'fail', status: 409, times: 1, ms: 0 });
  await expect(keepProduct(zinc, true)).rejects.toBeDefined();
  expect(saved()).toEqual([iron]);
  road.mockRestore();
  await readSaved();
  expect(saved()).toEqual([iron]);
});

test('a guest who saves something from a sheet is asked to sign in in its place', async () => {
  await startApplication();
  const stop = answerCloseAllModals();
  const Page = () => (
    <BottomModal visible>
      <Text>Others add</Text>
    </BottomModal>
  );
  await drawScreens([{ name: 'TabBar', component: Page }]);
  await screen.findByText('Others add');
  await act(async () => leaveWish(zinc, 'keep'));
  expect(screen.queryByText('Others add')).toBeNull();
  expect(store.getState().app.CommonUIReducer.loginDialog).toBe(true);
  stop();
});
