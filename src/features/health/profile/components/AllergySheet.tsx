import { StyleSheet, Text, View } from 'react-native';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { useText, type TextKey } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { CheckBoxRow } from '@/components/choices/CheckBoxRow';
import { AnswerSheet } from '../../components/AnswerSheet';
import { FreeTextRows, rowsFor, textsIn } from '../../components/FreeTextRows';

interface Props {
  title: string;
  /** What is offered, in the words in which it is stored. */
  offered: readonly string[];
  words: (text: string) => string;
  chosen: readonly string[];
  heading: TextKey;
  placeholder: TextKey;
  onDone: (texts: string[]) => void;
}

/** The allergies of one category: those that many have, and others in somebody's own words. */
export function AllergySheet({ title, offered, words, chosen, heading, placeholder, onDone }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const [ticked, setTicked] = useRestorableState('ticked allergies', () =>
    chosen.filter(text => offered.includes(text)),
  );
  const [rows, setRows] = useRestorableState('own answers', () =>
    rowsFor(chosen.filter(text => !offered.includes(text))),
  );
  const texts = textsIn([...ticked, ...rows]);
  return (
    <AnswerSheet
      title={title}
      button={t('HealthProfile.submit')}
      texts={texts}
      before={chosen}
      onDone={() => onDone(texts)}
    >
      <View>
        {offered.map(text => (
          <CheckBoxRow
            key={text}
            label={words(text)}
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
