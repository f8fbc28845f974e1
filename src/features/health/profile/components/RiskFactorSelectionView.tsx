import { StyleSheet, View } from 'react-native';
import { STATIC_NAME } from '@/base/constants/health';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { useText } from '@/base/texts/text';
import { CategoryBox } from '../../components/CategoryBox';
import { ErrorLine } from '@/components/fields/ErrorLine';
import { FreeTextSheet } from '../../components/FreeTextSheet';
import { contentOf, worded, type Questions } from '../../logic/questions';
import { listsOf, type Risks } from '../logic/answers';

/** The options that are completed in somebody's own words. */
const written = {
  [STATIC_NAME.PAST_SURGERIES]: { list: 'pastSurgeries', title: 'HealthProfile.surgeryTitle' },
  [STATIC_NAME.OTHER_FACTORS]: { list: 'otherRiskFactors', title: 'HealthProfile.titleText' },
} as const;
type Written = keyof typeof written;
const isWritten = (text: string): text is Written => text in written;

interface Props {
  questions: Questions;
  value: Risks;
  onChange: (value: Risks) => void;
  error?: string;
}

/** What puts somebody's health at risk, or that nothing does. */
export function RiskFactorSelectionView({ questions, value, onChange, error }: Props) {
  const t = useText();
  const [open, setOpen] = useRestorableState<Written>('opened risk');
  const { isNone } = value;
  const lists = listsOf(value);
  const { riskFactors } = lists;

  // Choosing or writing something ends "none". `lists` is empty then, so what was chosen before "none" doesn't come
  // back.
  function press(text: string) {
    if (isWritten(text)) {
      // The sheet goes on from this, whatever is read meanwhile.
      onChange(value);
      return setOpen(text);
    }
    const isChosen = riskFactors.includes(text);
    const chosen = isChosen ? riskFactors.filter(other => other !== text) : [...riskFactors, text];
    return onChange({ isNone: false, lists: { ...lists, riskFactors: chosen } });
  }
  function done(text: Written, texts: string[]) {
    setOpen(undefined);
    if (texts.length || !isNone)
      onChange({ isNone: false, lists: { ...lists, [written[text].list]: texts } });
  }

  return (
    <View style={styles.page}>
      <ErrorLine text={error} />
      <View style={styles.boxes}>
        <CategoryBox
          label={t('HealthProfile.noRisk')}
          picture={contentOf(questions, STATIC_NAME.NO_RISK).url}
          isChosen={isNone}
          onPress={() => onChange({ isNone: !isNone, lists: value.lists })}
        />
        {contentOf(questions, STATIC_NAME.RFs).values.map(option => {
          const { text, imageURL } = option;
          const texts = isWritten(text) ? lists[written[text].list] : [];
          return (
            <CategoryBox
              key={text}
              label={worded(option, 'text')}
              picture={imageURL}
              isChosen={texts.length > 0 || riskFactors.includes(text)}
              texts={texts}
              onPress={() => press(text)}
            />
          );
        })}
      </View>
      {open && (
        <FreeTextSheet
          title={t(written[open].title)}
          texts={lists[written[open].list]}
          onDone={texts => done(open, texts)}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { gap: 4 },
  boxes: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
});
