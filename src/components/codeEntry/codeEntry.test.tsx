import { act, fireEvent, render, renderHook, screen, userEvent } from '@testing-library/react-native';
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
