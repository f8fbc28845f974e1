/*
 * Renders a page whose order fails for one id, and follows the boundary through an error, a retry
 * and a change of record. The heading outside the boundary shows that the error stays contained.
 */
import { render, screen, userEvent } from '@testing-library/react-native';
import { Text } from 'react-native';
import { ErrorBoundary, type FallbackProps } from './ErrorBoundary';

const Fallback = ({ retryCount, onRetry }: FallbackProps) => (
  <Text onPress={onRetry}>Retries: {retryCount}</Text>
);

function Order({ id }: { id: string }) {
  if (id === 'broken') throw new Error('This order can’t be rendered');
  return <Text>Order {id}</Text>;
}

const Orders = ({ id }: { id: string }) => (
  <>
    <Text>Your orders</Text>
    <ErrorBoundary fallback={Fallback} resetKey={id}>
      <Order id={id} />
    </ErrorBoundary>
  </>
);

test('a part that can’t be rendered leaves the rest of the page alone, and appears again for another record', async () => {
  // React logs caught rendering errors to the console, which would clutter the test output.
  jest.spyOn(console, 'error').mockImplementation();
  const { rerender } = await render(<Orders id="broken" />);
  expect(screen.getByText('Your orders')).toBeOnTheScreen();
  // The order throws again on the retry, so the fallback returns with a count of 1.
  await userEvent.press(screen.getByText('Retries: 0'));
  expect(screen.getByText('Retries: 1')).toBeOnTheScreen();
  await rerender(<Orders id="700100" />);
  expect(screen.getByText('Order 700100')).toBeOnTheScreen();
  await rerender(<Orders id="broken" />);
  // The new key has reset the count, so it doesn't continue from 1.
  expect(screen.getByText('Retries: 0')).toBeOnTheScreen();
});
