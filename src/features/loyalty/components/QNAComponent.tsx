/*
 * Draws one question either as radio buttons or as checkboxes, depending on its type. The
 * selection isn't kept here: the parent passes selectedOptions, gets the new list through onChange
 * and has to pass it back for the marks to change. The parent also decides when the validation
 * text is shown.
 */
import { StyleSheet, Text, View } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { CheckBoxRow } from '@/components/choices/CheckBoxRow';
import { RadioGroup } from '@/components/choices/RadioGroup';
import { Graphic } from '@/components/images/Graphic';
import { LiveView } from '@/components/visibility/LiveView';
import type { Question } from '../data/loyalty';

interface Props {
  content: Question;
  selectedOptions: readonly string[];
  /** The user has tried to continue without an answer. */
  isMissing: boolean;
  /**
   * Receives the complete new list of answers, not just the option that changed.
   */
  onChange: (answers: string[]) => void;
}

/** A question with its options. The user can select one or several of them. */
export function QNAComponent({ content, selectedOptions, isMissing, onChange }: Props) {
  const styles = Styles(useTokenizedTheme());
  const { question, message, type, options, validationText } = content;
  // With A and B selected, toggling A gives [B] and toggling C gives [A, B, C]. New options go to
  // the end, so the list is in the order of selection, not of display. A new array is made each
  // time, and the parent's list stays untouched.
  const toggleOption = (option: string) =>
    onChange(
      selectedOptions.includes(option)
        ? selectedOptions.filter(selected => selected !== option)
        : [...selectedOptions, option],
    );
  // Any type other than 'radio' gets checkboxes. A radio press replaces the whole list with one
  // option, and pressing the selected one does nothing, so an answer can be changed but not
  // removed. The option's text is its key and its value, so the texts have to differ within a
  // question. LiveView stays mounted while the error comes and goes inside it.
  return (
    <View style={styles.block}>
      {!!question && (
        <Text accessibilityRole="header" style={styles.question}>
          {preventLineBreaks(question)}
        </Text>
      )}
      {!!message && <Text style={styles.text}>{preventLineBreaks(message)}</Text>}
      {type === 'radio' ? (
        <RadioGroup accessibilityLabel={question}>
          {options.map(option => (
            <Press
              key={option}
              accessibilityRole="radio"
              aria-checked={selectedOptions.includes(option)}
              onPress={() => !selectedOptions.includes(option) && onChange([option])}
              pressedOpacity={0.6}
              style={styles.option}
            >
              <Graphic
                source={
                  selectedOptions.includes(option) ? CommonImages.RADIO_SELECT : CommonImages.RADIO_UNSELECT
                }
                style={styles.mark}
              />
              <Text style={[styles.text, styles.label]}>{option}</Text>
            </Press>
          ))}
        </RadioGroup>
      ) : (
        <View style={styles.pairs}>
          {options.map(option => (
            <View key={option} style={styles.half}>
              <CheckBoxRow
                label={option}
                isOn={selectedOptions.includes(option)}
                onChange={() => toggleOption(option)}
              />
            </View>
          ))}
        </View>
      )}
      <LiveView>{isMissing && <Text style={styles.error}>{validationText}</Text>}</LiveView>
    </View>
  );
}

/**
 * Two halves of 50% fill a row exactly, so a third option wraps to the next one. A horizontal gap
 * in pairs would push the second half down as well.
 */
const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    block: { gap: 8, padding: 16, borderRadius: 12, backgroundColor: surface.surface_primary_lighter },
    question: { ...typography.subhead_bold, color: text.text_heading },
    text: { ...typography.content_regular, color: text.text_heading },
    option: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 44 },
    mark: { width: 24, height: 24 },
    label: { flex: 1 },
    pairs: { flexDirection: 'row', flexWrap: 'wrap' },
    half: { width: '50%' },
    error: { ...typography.footer_medium, color: text.caution_action },
  });
