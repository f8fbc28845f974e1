import { act, renderHook } from '@testing-library/react-native';
import { errorToast } from '@/server/network/toasts';
import { usePullToRefresh } from './usePullToRefresh';

jest.mock('@/server/network/toasts', () => ({ errorToast: jest.fn() }));

const error = { errorCode: 'NETWORK_ERR' };

test('a user who pulls a page down sees why it has no newer data; an automatic reload that fails shows no error', async () => {
  const queryState = { data: 'two visits', isFetching: false, refetch: jest.fn() };
  const initialProps: Parameters<typeof usePullToRefresh>[0] = queryState;
  const { result, rerender } = await renderHook(usePullToRefresh, { initialProps });
  await rerender({ ...queryState, isFetching: true });
  await rerender({ ...queryState, error });
  expect(errorToast).not.toHaveBeenCalled();

  await act(async () => {
    result.current.props.onRefresh();
    await rerender({ ...queryState, isFetching: true });
  });
  expect(result.current.props.refreshing).toBe(true);
  await rerender({ ...queryState, error });
  expect(result.current.props.refreshing).toBe(false);
  expect(errorToast).toHaveBeenCalledWith(error);
});
