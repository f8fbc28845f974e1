/*
 * Shows a sheet in which a tester picks a country and one of its environments. The lists come from
 * `readEnvironments` and the first marks from `readSelection`. Each press changes only the state
 * of this sheet. Nothing is stored until the tester confirms, when `applySelection` takes over the
 * pair and restarts the app if it differs from the stored one. The footer also leads to the log of
 * requests.
 */
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { navigationRef } from '@/base/navigation/ref';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { ConfirmationModal } from '@/components/dialogs/ConfirmationModal';
import { BottomModal } from '@/components/sheets/BottomModal';
import { directionProps } from '@/platform/layoutDirection';
import { applySelection, readEnvironments, readSelection, type Selection } from './environments';

// The names of countries and environments are in Latin letters in both languages.
const leftToRight = directionProps(false);

interface ChoiceProps {
  options: string[];
  selected: string;
  onSelect: (option: string) => void;
}

/**
 * Returns the radio buttons without a box around them, so they lie directly in the scrolling
 * content. The parent holds the selection. The texts serve as keys and must differ within a list,
 * which holds here because both lists are the keys of objects.
 */
function Choice({ options, selected, onSelect }: ChoiceProps) {
  const styles = Styles(useTokenizedTheme());
  return options.map(option => {
    // Capital letters don't count, as in `applySelection`: a stored `ae` marks the option `AE`.
    // The empty selection before loading marks none of the named options.
    const isSelected = option.toLowerCase() === selected.toLowerCase();
    return (
      <Press
        key={option}
        accessibilityRole="radio"
        aria-checked={isSelected}
        hitSlop={{ left: 16, right: 16 }}
        onPress={() => onSelect(option)}
        style={styles.option}
      >
        <Text style={isSelected ? styles.chosen : styles.other}>{option}</Text>
      </Press>
    );
  });
}

/** Lets testers choose the country and environment of the backend. */
export function EnvSwitcherSheet() {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // Empty until the file has been read. Until then `environments[country]` is undefined, and the
  // second list falls back to no options.
  const [environments, setEnvironments] = useState<Record<string, string[]>>({});
  const [{ country, env }, select] = useState<Selection>({ country: '', env: '' });
  const [isConfirming, setIsConfirming] = useState(false);
  // The two reads are independent and may finish in either order, since each fills its own state.
  // An option is marked as soon as both have arrived.
  useEffect(() => {
    void readEnvironments().then(setEnvironments);
    void readSelection().then(select);
  }, []);
  // The sheet is a route and is always `visible`, so leaving the route is what closes it.
  const close = () => navigationRef.goBack();

  // Only the two lists are inside the `ScrollView`, so the button that applies the selection stays
  // in view below them.
  return (
    <BottomModal visible name={t('EnvOptions.title')} height={600} scrolls={false} onClose={close}>
      <View {...leftToRight}>
        <ScrollView contentContainerStyle={styles.content}>
          <Text accessibilityRole="header" style={styles.title}>
            {t('EnvOptions.title')}
          </Text>
          <Choice
            options={Object.keys(environments)}
            selected={country}
            onSelect={newCountry => select({ country: newCountry, env })}
          />
          <Text accessibilityRole="header" style={styles.title}>
            {t('EnvOptions.subtitle')}
          </Text>
          <Choice
            options={environments[country] ?? []}
            selected={env}
            onSelect={newEnv => select({ country, env: newEnv })}
          />
        </ScrollView>
        <View style={styles.footer}>
          <Press onPress={() => navigationRef.navigate('NetworkLoggerDetails')} style={styles.option}>
            <Text style={styles.other}>{t('Logs.txtHeaderTitle')}</Text>
          </Press>
          <ThemedSubmitButton
            title={t('EnvOptions.button')}
            buttonStyle={styles.apply}
            onPress={() => setIsConfirming(true)}
          />
        </View>
      </View>
      <ConfirmationModal
        isvisible={isConfirming}
        title={`Are you sure? that your selected ${env}`}
        description="App will be restarted on Apply!!"
        leftBtTitle="Yes"
        onLeftButtonClcik={() => {
          // The sheet has to close here, because `applySelection` returns without a restart if the
          // selection is already in use.
          close();
          void applySelection({ country, env });
        }}
        rightBtTitle="No"
        onRighButtonClick={close}
      />
    </BottomModal>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    content: { paddingHorizontal: 16 },
    title: { ...typography.subhead_bold, color: text.text_heading, marginTop: 16 },
    option: { minHeight: 44, justifyContent: 'center' },
    chosen: { ...typography.content_bold, color: text.action },
    other: { ...typography.content_regular, color: text.text_placeholder },
    apply: { paddingHorizontal: 24 },
    footer: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center', padding: 16 },
  });
