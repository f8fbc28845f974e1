import { act, render, screen, userEvent } from '@testing-library/react-native';
import { Text } from 'react-native';
import { connectivity } from '@/platform/connectivity';
import { ErrorBody, QueryBody } from './QueryBody';

it('shows the loading state, an error with a retry button, the empty state, and the old data during a refetch', async () => {
  const refetch = jest.fn();
  const body = (queryState: { data?: string[]; error?: object; isFetching?: boolean }) => (
    <QueryBody
      query={{ isFetching: false, refetch, ...queryState } as never}
      isEmpty={(list: string[]) => !list.length}
      empty={<Text>Nothing yet</Text>}
    >
      {list => <Text>{list.join()}</Text>}
    </QueryBody>
  );
  const { rerender } = await render(body({ isFetching: true }));
  expect(screen.getByRole('progressbar', { name: 'Loading' })).toBeVisible();

  await rerender(body({ error: { errorCode: 'NETWORK_ERR' } }));
  expect(screen.getByText(/^No answer\. Please check your internet connection/)).toBeVisible();
  await userEvent.setup().press(screen.getByRole('button', { name: 'Try again' }));
  expect(refetch).toHaveBeenCalledTimes(1);

  await rerender(body({ data: [] }));
  expect(screen.getByText('Nothing yet')).toBeVisible();
  await rerender(body({ data: ['Blood test'], isFetching: true }));
  expect(screen.getByText('Blood test')).toBeVisible();
});

it('retries by itself when the network is back', async () => {
  let report = () => {};
  const isConnected = jest.spyOn(connectivity, 'isConnected').mockReturnValue(false);
  jest.spyOn(connectivity, 'watch').mockImplementation(listener => {
    report = listener;
    return () => {};
  });
  const onRetry = jest.fn();
  await render(<ErrorBody error={{ errorCode: 'NETWORK_ERR' } as never} onRetry={onRetry} />);
  await act(() => report());
  expect(onRetry).not.toHaveBeenCalled();
  isConnected.mockReturnValue(true);
  await act(() => report());
  expect(onRetry).toHaveBeenCalledTimes(1);
});
