/*
 * Checks how long a toast stays, by moving the fake clock past its two timers.
 */
import { act, render, screen } from '@testing-library/react-native';
import { showToast } from '@/base/navigation/overlays';
import { BottomToast } from './BottomToast';

test('a toast disappears, and a second one disappears at the time of the first one', async () => {
  await render(<BottomToast />);
  const advanceTime = (ms: number) => act(async () => void jest.advanceTimersByTime(ms));
  await act(async () => showToast('', 'Saved ', 'report.pdf'));
  expect(screen.getByText('Saved report.pdf')).toBeOnTheScreen();
  await advanceTime(2000);
  await act(async () => showToast('', 'Shared'));
  // Now 3500 ms have passed since the first toast. The fade begins, but the text is still there
  // for another 500 ms.
  await advanceTime(1500);
  expect(screen.getByText('Shared')).toBeOnTheScreen();
  await advanceTime(500);
  expect(screen.queryByText('Shared')).toBeNull();
});
