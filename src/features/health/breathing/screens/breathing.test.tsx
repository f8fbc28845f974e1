/*
 * Uses the breathing screens as a user would, with mocked sounds and a clock that the tests
 * advance. The application and the screens are set up before each test, so a test begins at the
 * choice of an exercise.
 */
import { render, screen } from '@testing-library/react-native';
import * as haptics from '@/platform/haptics';
import { loadSounds } from '@/platform/sounds';
import { startApplication } from '../../../../../testing/application';
import { advanceClock } from '../../../../../testing/clock';
import { renderScreens } from '../../../../../testing/renderScreens';
import { press } from '../../../../../testing/userActions';
import { Timer } from '../components/Timer';
import { breathingScreens } from '../routes';

jest.mock('@/platform/sounds', () => ({ loadSounds: jest.fn() }));

const play = jest.fn();
const free = jest.fn();
beforeEach(async () => {
  jest.mocked(loadSounds).mockReturnValue({ play, free });
  await startApplication();
  await renderScreens(breathingScreens);
});

test('an exercise has a sound and a vibration for every step, and ends after two minutes', async () => {
  const pulse = jest.spyOn(haptics, 'pulse').mockImplementation(() => {});
  // Nothing is selected yet, so this press has to show the error and not open a session.
  await press('Start');
  expect(screen.getByText('Please choose an exercise')).toBeOnTheScreen();
  await press(/^Let go of stress/, 'radio');
  await press('Start');
  await advanceClock(4600);
  expect(screen.getByText('Breathe In')).toBeOnTheScreen();
  await advanceClock(4000);
  expect(screen.getByText('Hold your breath')).toBeOnTheScreen();
  await advanceClock(7000);
  expect(screen.getByText('Breathe Out')).toBeOnTheScreen();
  await advanceClock(8000);
  // This pattern has no hold after breathing out, so the fourth sound is already the next breath
  // in.
  expect(play.mock.calls.flat()).toEqual(['breatheIn', 'hold', 'breatheOut', 'breatheIn']);
  expect(pulse).toHaveBeenCalledTimes(4);
  // With the 4000 + 7000 + 8000 ms since 'Breathe In' was seen, this makes 120,500 ms, just past
  // the end of the session.
  await advanceClock(101_500);
  expect(screen.getByText('Well done')).toBeOnTheScreen();
  expect(play).toHaveBeenLastCalledWith('end');
});

test('no sound plays after the user has left the exercise', async () => {
  // The tests share this mock, so calls from an earlier test could count here.
  play.mockClear();
  await press(/^Reflection/, 'radio');
  await press('Start');
  await advanceClock(1000);
  await press('End the exercise');
  // Long enough for a first step, which the test above sees within 4600 ms.
  await advanceClock(10_000);
  expect(free).toHaveBeenCalled();
  expect(play).not.toHaveBeenCalled();
});

test('a session without an end counts up', async () => {
  const onEnd = jest.fn();
  // Removes the screens from the setup, because this test renders the timer alone.
  await screen.unmount();
  await render(<Timer onEnd={onEnd} />);
  expect(screen.getByText('00:00')).toBeOnTheScreen();
  await advanceClock(75_000);
  expect(screen.getByText('01:15')).toBeOnTheScreen();
  expect(onEnd).not.toHaveBeenCalled();
});
