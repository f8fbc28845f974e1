/*
 * Renders the hook with a mock in place of `loadSounds`, plays one sound by name and then looks at
 * the mock's calls.
 */
import { renderHook } from '@testing-library/react-native';
import { loadSounds } from '@/platform/sounds';
import { useExerciseSounds } from './useExerciseSounds';

jest.mock('@/platform/sounds', () => ({ loadSounds: jest.fn() }));

test('without a voice nothing is loaded, and the steps go on in silence', async () => {
  const { result } = await renderHook(() => useExerciseSounds('disabled'));
  result.current('hold');
  expect(loadSounds).not.toHaveBeenCalled();
});
