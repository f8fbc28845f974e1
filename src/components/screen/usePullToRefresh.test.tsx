import { act, renderHook } from '@testing-library/react-native';
import { errorToast } from '@/server/network/toasts';
import { usePullToRefresh } from './usePullToRefresh';

jest.mock('@/server/network/toasts', () => ({ errorToast: jest.fn() }));

const error = { errorCode: 'NETWORK_ERR' };

test('whoever pulls a page down hears why there is nothing newer; a return that fails says nothing', async () => {
  const read = { data: 'two visits', isLoading: false, refetch: jest.fn() };
  const initialProps: Parameters<typeof usePullToRefresh>[0] = read;
  const { result, rerender } = await renderHook(usePullToRefresh, { initialProps });
  await rerender({ ...read, isLoading: true });
  await rerender({ ...read, error });
  expect(errorToast).not.toHaveBeenCalled();

  await act(async () => {
    result.current.props.onRefresh();
    await rerender({ ...read, isLoading: true });
  });
  expect(result.current.props.refreshing).toBe(true);
  await rerender({ ...read, error });
  expect(result.current.props.refreshing).toBe(false);
  expect(errorToast).toHaveBeenCalledWith(error);
});
