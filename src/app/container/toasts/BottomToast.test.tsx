import { act, render, screen } from '@testing-library/react-native';
import { showToast } from '@/base/navigation/overlays';
import { BottomToast } from './BottomToast';

test('a message comes and goes, and the time of the first one counts for the next', async () => {
  await render(<BottomToast />);
  const pass = (ms: number) => act(async () => void jest.advanceTimersByTime(ms));
  await act(async () => showToast('', 'Saved ', 'report.pdf'));
  expect(screen.getByText('Saved report.pdf')).toBeOnTheScreen();
  await pass(2000);
  await act(async () => showToast('', 'Shared'));
  await pass(1500);
  expect(screen.getByText('Shared')).toBeOnTheScreen();
  await pass(500);
  expect(screen.queryByText('Shared')).toBeNull();
});
