import { act, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { store } from '@/base/store/store';
import { BottomModal } from '@/components/sheets/BottomModal';
import { answerCloseAllModals } from '@/components/sheets/useForcedClose';
import { wishListMapSelector } from '@/server/network/commonService';
import { openSession, startApplication } from '../../../../testing/application';
import { renderScreens } from '../../../../testing/renderScreens';
import { signInForProduct } from './productJourney';
import { setProductSaved, readSavedProducts } from './savedProducts';

const [zinc, iron] = ['21331', '21321'];

test('a change that the shop has confirmed is visible, even if the list can’t be read', async () => {
  const { gateway } = await startApplication();
  await openSession('501000007');
  await setProductSaved(zinc, true);
  const saved = () => Object.keys(wishListMapSelector(store.getState()).data).sort();
  const { fetch } = globalThis;
  const fetchSpy = jest
    .spyOn(globalThis, 'fetch')
    .mockImplementation(async (address, init) =>
      /wishlist/.test(String(address)) && (init?.method ?? 'GET') === 'GET'
        ? new Response('', { status: 500 })
        : fetch(address, init),
    );
  await setProductSaved(iron, true);
  expect(saved()).toEqual([iron, zinc]);
  await setProductSaved(zinc, false);
  expect(saved()).toEqual([iron]);
  // A change that the shop refuses has no effect.
  gateway.simulatedFailures.push({ path: 'wishlist', mode: 'fail', status: 409, times: 1, ms: 0 });
  await expect(setProductSaved(zinc, true)).rejects.toBeDefined();
  expect(saved()).toEqual([iron]);
  fetchSpy.mockRestore();
  await readSavedProducts();
  expect(saved()).toEqual([iron]);
});

test('a guest who saves a product in a sheet sees the sign-in dialog instead of the sheet', async () => {
  await startApplication();
  const stop = answerCloseAllModals();
  const Page = () => (
    <BottomModal visible>
      <Text>Others add</Text>
    </BottomModal>
  );
  await renderScreens([{ name: 'TabBar', component: Page }]);
  await screen.findByText('Others add');
  await act(async () => signInForProduct(zinc, 'keep'));
  expect(screen.queryByText('Others add')).toBeNull();
  expect(store.getState().app.CommonUIReducer.loginDialog).toBe(true);
  stop();
});
