/*
 * Checks that the hook can be used with the voice 'disabled': the returned function accepts a
 * name, and `loadSounds` is left alone.
 */
import { renderHook } from '@testing-library/react-native';
import { loadSounds } from '@/platform/sounds';
import { useExerciseAudio } from './useExerciseAudio';

jest.mock('@/platform/sounds', () => ({ loadSounds: jest.fn() }));

test('without a voice, no sounds are loaded, and the exercise continues in silence', async () => {
  const { result } = await renderHook(() => useExerciseAudio('disabled'));
  result.current('hold');
  expect(loadSounds).not.toHaveBeenCalled();
});
