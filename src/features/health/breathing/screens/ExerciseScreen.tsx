/*
 * Leads the user through a session in phases: an interlude, the exercise with its timer, and the
 * end. The interlude's `onComplete` starts the exercise, and the timer's `onEnd` plays the last
 * sound and completes the session. The sounds and the request to keep the screen awake belong to
 * the whole screen and not to a phase, so they last until it is unmounted.
 */
import { useRoute } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { goBackOrHome, openHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { neutral } from '@/base/theme/colors';
import { Press } from '@/components/buttons/Press';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { Graphic } from '@/components/images/Graphic';
import { Screen } from '@/components/screen/Screen';
import { keepAwake } from '@/platform/keepAwake';
import { ExerciseComplete } from '../components/ExerciseComplete';
import { ExerciseInterlude } from '../components/ExerciseInterlude';
import { ExerciseRunningFragment } from '../components/ExerciseRunningFragment';
import { SessionBackground } from '../components/SessionBackground';
import { Timer } from '../components/Timer';
import { patternOf, patternPresets } from '../logic/patterns';
import { useExerciseAudio } from '../logic/useExerciseAudio';
import { useTimeBasedColorScheme } from '../logic/useTimeBasedColorScheme';

/**
 * Doesn't depend on the pattern, so a session can end within a breath. A breath of 4 + 7 + 8 = 19
 * seconds fits six times into 120 seconds, and the seventh is cut off after 6 seconds, during the
 * hold.
 */
const SESSION_MS = 2 * 60_000;

/** Two minutes of breathing, which the user can follow with closed eyes. */
export function ExerciseScreen({ route: { params } }: ScreenProps<'Exercise'>) {
  const t = useText();
  const { key } = useRoute();
  // An unknown id falls back to the first preset, so there is a pattern to run in any case.
  const pattern = patternOf(params.selectedPatternId) ?? patternPresets[0]!;
  const [phase, setPhase] = useState<'interlude' | 'running' | 'completed'>('interlude');
  const isNight = useTimeBasedColorScheme() === 'dark';
  // Loading begins with the screen, while the interlude is shown, and so ahead of the first step.
  const play = useExerciseAudio('quillo');
  // The cleanup passes the same key as the request, so that it takes back the one made for this
  // route.
  useEffect(() => {
    keepAwake(true, key);
    return () => keepAwake(false, key);
  }, [key]);
  return (
    <SessionBackground isNight={isNight} hasStars={phase === 'running'}>
      <Screen scrolls={false} isTransparent>
        <View style={styles.top}>
          <Press
            onPress={goBackOrHome}
            accessibilityLabel={t('BreatheExercise.close')}
            pressedOpacity={0.6}
            style={styles.close}
          >
            <Graphic
              source={CommonImages.CLOSE}
              style={[styles.cross, isNight && { tintColor: neutral.white }]}
            />
          </Press>
        </View>
        {phase === 'interlude' && (
          <ExerciseInterlude name={pattern.name} onComplete={() => setPhase('running')} />
        )}
        {phase === 'running' && (
          <>
            <ExerciseRunningFragment
              pattern={pattern}
              isNight={isNight}
              onStep={({ sound }) => play(sound)}
            />
            <Timer
              ms={SESSION_MS}
              onEnd={() => {
                // The next phase unmounts the exercise, but `play` comes from this screen, so the
                // sounds aren't freed by that change.
                play('end');
                setPhase('completed');
              }}
            />
          </>
        )}
        {phase === 'completed' && (
          <>
            <ExerciseComplete />
            <View style={styles.home}>
              <ThemedSubmitButton title={t('ReferralLanding.goToHome')} onPress={openHome} />
            </View>
          </>
        )}
      </Screen>
    </SessionBackground>
  );
}

const styles = StyleSheet.create({
  top: { alignItems: 'flex-end', paddingTop: 6, paddingEnd: 14 },
  close: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  cross: { width: 24, height: 24 },
  home: { padding: 16 },
});
