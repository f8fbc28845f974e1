import { act, renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { App_Common_Configs } from '@/base/helpers/flagsAppCommon';
import { createAppStore } from '@/base/store/create';
import { processValues } from '@/base/store/singletons/processValues';
import { userPreferencesPart } from '@/base/store/slices/userPreferences';
import { connectStore } from '@/base/store/store';
import { settings } from '@/platform/settings';
import { defineRequests } from '@/server/network/defineRequests';
import { useSupportNumber } from './useSupportNumber';

jest.spyOn(console, 'log').mockImplementation(() => {});

const configured = (value: string) => ({ data: [{ name: 'support_number', active: 'false', value }] });
const noConfig = { data: null };

/** The answer of the server. With "silence" it never answers. */
type Answer = object | 'refused' | 'silence';

async function getNumber(params: [string?, boolean?], answer: Answer) {
  const send = jest.fn(async () => {
    if (answer === 'silence') return new Promise(() => {});
    if (answer === 'refused') throw { errorCode: 500 };
    return answer;
  });
  defineRequests('velmocore', {
    getAppConfig: {
      command: 'GET_APP_CONFIG',
      slot: 'AppConfig',
      take: 'every',
      token: 'none',
      owner: 'everyone',
      send,
    },
  });
  const { store, persistor } = createAppStore({
    slices: [userPreferencesPart],
    openStorage: async () => ({ keys: () => [], get: () => undefined, set() {}, remove() {} }) as never,
  });
  connectStore(store, persistor);
  const wrapper = ({ children }: PropsWithChildren) => <Provider store={store as never}>{children}</Provider>;
  const { result } = await renderHook(() => useSupportNumber(...params), { wrapper });
  await act(async () => void (await jest.advanceTimersByTimeAsync(3000)));
  return { number: result.current, requests: send.mock.calls.length };
}

afterEach(() => {
  App_Common_Configs.APP_CONFIG_FLAGS = undefined;
  processValues.countryCode = '';
});

it('the number of the screen or of the call centre is used without a request to the server', async () => {
  expect(await getNumber(['111'], configured('222'))).toEqual({ number: '111', requests: 0 });
  App_Common_Configs.APP_CONFIG_FLAGS = { app_common: {}, dc: { callCenterNumber: '333' }, ae: {} };
  expect(await getNumber(['', true], configured('222'))).toEqual({
    number: '333',
    requests: 0,
  });
});

it.each<[string, Answer, string, string]>([
  ['configured', configured('222'), 'SA', '222'],
  ['configured without a value', configured(''), 'AE', settings.supportNumberAE!],
  ['not configured', noConfig, 'SA', settings.supportNumberSA!],
  ['refused', 'refused', '', settings.supportNumberAE!],
  ['not answered', 'silence', 'SA', settings.supportNumberSA!],
])('without such a number the server is asked once: %s', async (_, answer, country, expected) => {
  processValues.countryCode = country;
  expect(await getNumber([undefined, true], answer)).toEqual({
    number: expected,
    requests: 1,
  });
});
