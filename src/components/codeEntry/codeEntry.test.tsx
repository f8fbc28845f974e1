import { act, fireEvent, render, renderHook, screen, userEvent } from '@testing-library/react-native';
import { CodeCells } from './CodeCells';
import { OTPInput } from './OTPInput';
import { useTimer } from './useTimer';

const advanceSeconds = (seconds: number) => act(async () => void jest.advanceTimersByTime(seconds * 1000));

it('counts down to 0 and stays there, and a restart replaces the running countdown', async () => {
  const { result } = await renderHook(() => useTimer(3));
  const displayedSeconds = [result.current.seconds];
  for (let second = 0; second < 4; second++) {
    await advanceSeconds(1);
    displayedSeconds.push(result.current.seconds);
  }
  expect(displayedSeconds).toEqual([3, 2, 1, 0, 0]);

  await act(async () => result.current.restartTimer(60));
  await advanceSeconds(1.5);
  await act(async () => result.current.restartTimer(60));
  expect(result.current.seconds).toBe(60);
  await advanceSeconds(2);
  expect(result.current.seconds).toBe(58);

  // A phone stops the timers of an app in the background, but not its clock.
  jest.setSystemTime(Date.now() + 50_000);
  await advanceSeconds(1);
  expect(result.current.seconds).toBe(7);

  for (const invalidSeconds of [NaN, -5]) {
    await act(async () => result.current.restartTimer(invalidSeconds));
    expect(result.current.seconds).toBe(0);
  }
});

it.each([
  ['a digit', ['1111112'], ['2']],
  // A phone's field contains the refused code until it is updated.
  ['digits, quickly', ['1111112', '11111123', '234'], ['2', '23', '234']],
  ['the digit of the refused code', ['1111111', '11111111', '111'], ['1', '11', '111']],
  ['another whole code', ['111111222222'], ['222222']],
  ['the same code', ['111111111111'], ['111111']],
  ['a space', ['111111 '], []],
  ['the key that deletes', ['11111', '111112'], ['11111', '111112']],
])('behind a refused code, a user enters %s', async (_, texts, codes) => {
  const onChangeText = jest.fn();
  const cells = (value: string, text?: string) => (
    <CodeCells value={value} error={{ text }} onChangeText={onChangeText} />
  );
  const { rerender } = await render(cells('111111', 'Wrong'));
  for (const text of texts) {
    await fireEvent.changeText(screen.getByTestId('code_input'), text);
    await rerender(cells(onChangeText.mock.lastCall?.[0] ?? '111111'));
  }
  expect(onChangeText.mock.calls.flat()).toEqual(codes);
});

it('accepts codes from keyboards, messages and the clipboard, and offers a new code after the countdown', async () => {
  const onChangeText = jest.fn();
  const reSendOTP = jest.fn();
  await render(<OTPInput onChangeText={onChangeText} reSendOTP={reSendOTP} retryOTPRemainingSeconds={5} />);
  const field = screen.getByTestId('code_input');
  // The last code was pasted behind the wrong one.
  for (const text of ['12', '١٢٣٤٥٦', 'Code: 123-4567', '123456654321'])
    await fireEvent.changeText(field, text);
  expect(onChangeText.mock.calls).toEqual([['12'], ['123456'], ['123456'], ['654321']]);

  const user = userEvent.setup();
  const resend = () => user.press(screen.getByRole('button', { name: 'Send a new code' }));
  await resend();
  expect(reSendOTP).not.toHaveBeenCalled();
  await advanceSeconds(5);
  await resend();
  await resend();
  expect(reSendOTP).toHaveBeenCalledTimes(1);
  expect(screen.getByText('00:05')).toBeVisible();
});
