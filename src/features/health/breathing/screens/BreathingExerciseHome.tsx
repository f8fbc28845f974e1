/*
 * Shows the preset patterns as a radio list and opens a session with the selected one. The
 * selection begins with the exercise from the link, if there is a known one, and then follows the
 * user's presses and later links. The start button either passes the selected id to the session
 * or, without a selection, sets the flag that shows the error text.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { createEvent } from '@/base/analytics/events';
import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { RadioGroup } from '@/components/choices/RadioGroup';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { Screen } from '@/components/screen/Screen';
import { LiveView } from '@/components/visibility/LiveView';
import { BreathingAnimation } from '../components/BreathingAnimation';
import { patternOf, patternPresets, type BreathingPattern } from '../logic/patterns';

/** Lets the user choose a breathing exercise. */
export function BreathingExerciseHome({ route: { params } }: ScreenProps<'BreathingExercise'>) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { navigate } = useNavigation();
  // An id that matches no preset becomes undefined here, and so counts the same as a link without
  // an id.
  const linkedId = patternOf(params?.exerciseId)?.id;
  const [selectedId, setSelectedId] = useState(linkedId);
  const [isMissing, setIsMissing] = useState(false);
  // A link can choose another exercise while the screen is open.
  const [lastLinkedId, setLastLinkedId] = useState(linkedId);
  // Setting state while rendering makes React render again at once, before the old selection is
  // shown. `lastLinkedId` has to be updated too, because the condition would otherwise stay true
  // and the rendering would repeat without end. A press on a row doesn't touch `lastLinkedId`, so
  // an unchanged link can't undo the user's choice.
  if (linkedId !== lastLinkedId) {
    setLastLinkedId(linkedId);
    // A change to no known exercise keeps the current selection.
    if (linkedId) setSelectedId(linkedId);
  }

  function choose({ id, name }: BreathingPattern) {
    // Not awaited, so the selection doesn't wait for the analytics. The event gets the translated
    // name, not the id.
    void createEvent('breath_select', { name: t(name) });
    setIsMissing(false);
    setSelectedId(id);
  }
  const start = () =>
    selectedId ? navigate('Exercise', { selectedPatternId: selectedId }) : setIsMissing(true);

  return (
    <Screen
      style={styles.page}
      header={
        <WithIconsContainer title={t('BreatheExercise.breatheExercise')} handleNavigation={goBackOrHome} />
      }
      footer={<ThemedSubmitButton title={t('BreatheExercise.startSession')} onPress={start} />}
    >
      <Text accessibilityRole="header" style={styles.heading}>
        {t('BreatheExercise.heading')}
      </Text>
      <RadioGroup accessibilityLabel={t('BreatheExercise.breatheExercise')} style={styles.list}>
        {patternPresets.map(pattern => (
          <Press
            key={pattern.id}
            accessibilityRole="radio"
            aria-checked={pattern.id === selectedId}
            onPress={() => choose(pattern)}
            pressedOpacity={0.6}
            style={[styles.row, pattern.id === selectedId && styles.chosen]}
          >
            <Text style={styles.name}>{t(pattern.name)}</Text>
            <Text style={styles.text}>{t(pattern.description)}</Text>
          </Press>
        ))}
      </RadioGroup>
      <LiveView>
        {isMissing && <Text style={styles.error}>{t('BreatheExercise.selectExercise')}</Text>}
      </LiveView>
      <View style={styles.figure}>
        <BreathingAnimation breath={1} ms={0} />
      </View>
    </Screen>
  );
}

const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    page: { gap: 16 },
    heading: { ...typography.subhead_bold, color: text.text_heading },
    list: { gap: 16 },
    row: {
      gap: 2,
      padding: 16,
      borderWidth: 1,
      borderRadius: 8,
      borderColor: border.border_default,
      backgroundColor: surface.surface_card,
    },
    chosen: { borderColor: border.border_information, backgroundColor: surface.surface_primary_lighter },
    name: { ...typography.subhead_bold, color: text.text_heading },
    text: { ...typography.content_regular, color: text.text_body },
    error: { ...typography.content_regular, color: text.caution_action },
    figure: { alignItems: 'center', height: 200, overflow: 'hidden' },
  });
