/*
 * Lists the breathing screens for the navigation and adds their parameters to the shared `Routes`
 * type. The code of a screen is imported when its `screen` function is called.
 */
import type { ScreenEntry } from '@/base/navigation/createStack';
import type { ScreenViewParams } from '@/base/navigation/routes';

declare module '@/base/navigation/routes' {
  interface Routes {
    /** A link can choose the exercise. */
    BreathingExercise: (ScreenViewParams & { exerciseId?: string }) | undefined;
    /**
     * Required, unlike `exerciseId`, because the session reads its pattern from it without
     * checking for missing params.
     */
    Exercise: ScreenViewParams & { selectedPatternId: string };
  }
}

const analyticsParams = { page_type: 'health profile', pellio_category: 'zeko' };

export const breathingScreens: readonly ScreenEntry[] = [
  {
    name: 'BreathingExercise',
    screen: async () => (await import('./screens/BreathingExerciseHome')).BreathingExerciseHome,
    initialParams: { ...analyticsParams, screen_name: 'breathing exercise' },
  },
  {
    name: 'Exercise',
    screen: async () => (await import('./screens/ExerciseScreen')).ExerciseScreen,
    initialParams: { ...analyticsParams, screen_name: 'breathing session' },
  },
];
