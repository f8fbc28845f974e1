/*
 * Edits the allergies of one category in a sheet. The stored answers are split into two drafts,
 * ticks for the common ones and rows of free text for the rest, and each render joins them again
 * into `answers`. The parent gets the result only through `onDone`, so until then its value stays
 * as it was.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { useText, type TextKey } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { CheckBoxRow } from '@/components/choices/CheckBoxRow';
import { AnswerSheet } from '../../components/AnswerSheet';
import { FreeTextRows, toRows, fromRows } from '../../components/FreeTextRows';

interface Props {
  title: string;
  /** The common allergies of this category, as they are stored. */
  options: readonly string[];
  translate: (text: string) => string;
  selected: readonly string[];
  heading: TextKey;
  placeholder: TextKey;
  onDone: (texts: string[]) => void;
}

/** The allergies of one category: common ones to select, and others in the user's own words. */
export function AllergySheet({ title, options, translate, selected, heading, placeholder, onDone }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // An answer counts as common only if it equals an option exactly. With options [a, b] and
  // selected answers [a, c], `a` is ticked and `c` becomes a row of text.
  const [ticked, setTicked] = useRestorableState('ticked allergies', () =>
    selected.filter(text => options.includes(text)),
  );
  // Takes exactly what the ticks leave out, so a stored answer that is no longer among the options
  // still appears, as the user's own text.
  const [rows, setRows] = useRestorableState('own answers', () =>
    toRows(selected.filter(text => !options.includes(text))),
  );
  // Ticked answers come first, with new ticks at the end of them, and the user's own words follow.
  const answers = fromRows([...ticked, ...rows]);
  return (
    <AnswerSheet
      title={title}
      button={t('HealthProfile.submit')}
      answers={answers}
      previousAnswers={selected}
      onDone={() => onDone(answers)}
    >
      <View>
        {options.map(text => (
          <CheckBoxRow
            key={text}
            label={translate(text)}
            isOn={ticked.includes(text)}
            onChange={isOn => setTicked(isOn ? [...ticked, text] : ticked.filter(other => other !== text))}
            boxAtEnd
          />
        ))}
      </View>
      <Text style={styles.heading}>{t(heading)}</Text>
      <FreeTextRows rows={rows} onChange={setRows} placeholder={t(placeholder)} />
    </AnswerSheet>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({ heading: { ...typography.subhead_bold, color: text.text_heading } });
