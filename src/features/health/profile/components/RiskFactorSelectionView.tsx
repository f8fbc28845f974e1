/*
 * Offers a box for "none" and one for each risk in the questions. The answer belongs to the
 * parent, and every change goes up as a complete new `Risks` value. An ordinary option is switched
 * on or off at once, while an option with free texts opens a sheet whose result is saved by
 * `saveTexts`. Only the opened option is kept here, as restorable state.
 */
import { StyleSheet, View } from 'react-native';
import { STATIC_NAME } from '@/base/constants/health';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { useText } from '@/base/texts/text';
import { ErrorLine } from '@/components/fields/ErrorLine';
import { CategoryBox } from '../../components/CategoryBox';
import { FreeTextSheet } from '../../components/FreeTextSheet';
import { contentOf, localizedField, type Questions } from '../../logic/questions';
import { effectiveLists, type Risks } from '../logic/answers';

/** The options where users add their own texts. */
const freeTextOptions = {
  [STATIC_NAME.PAST_SURGERIES]: { list: 'pastSurgeries', title: 'HealthProfile.surgeryTitle' },
  [STATIC_NAME.OTHER_FACTORS]: { list: 'otherRiskFactors', title: 'HealthProfile.titleText' },
} as const;
type FreeTextOption = keyof typeof freeTextOptions;
/**
 * Narrows the text of an option, so that the table above can be read with it without a cast.
 */
const isFreeTextOption = (text: string): text is FreeTextOption => text in freeTextOptions;

interface Props {
  questions: Questions;
  value: Risks;
  onChange: (value: Risks) => void;
  error?: string;
}

/** Lets the user select their health risks, or say that there are none. */
export function RiskFactorSelectionView({ questions, value, onChange, error }: Props) {
  const t = useText();
  const [openOption, setOpenOption] = useRestorableState<FreeTextOption>('opened risk');
  // `value.lists` still holds the earlier entries while "none" is selected, and `lists` is what
  // counts at the moment. The "none" box passes on `value.lists`, so pressing it a second time by
  // mistake loses nothing. The other changes start from `lists`.
  const { isNone } = value;
  const lists = effectiveLists(value);
  const { riskFactors } = lists;

  // Selecting or writing something ends "none". `lists` is empty then, so the selection from before "none" doesn't
  // return.
  function toggleOption(text: string) {
    if (isFreeTextOption(text)) {
      // The sheet continues with this value, whatever is read in the meantime.
      onChange(value);
      return setOpenOption(text);
    }
    // Builds a new array and leaves the old one untouched. With ['A', 'B'], pressing 'A' gives
    // ['B'], and pressing 'C' gives ['A', 'B', 'C'].
    const isSelected = riskFactors.includes(text);
    const selected = isSelected ? riskFactors.filter(other => other !== text) : [...riskFactors, text];
    return onChange({ isNone: false, lists: { ...lists, riskFactors: selected } });
  }
  function saveTexts(text: FreeTextOption, texts: string[]) {
    setOpenOption(undefined);
    // Closing the sheet without any text must not end "none". If "none" isn't selected, an empty
    // list is saved, because the user may have removed the last text.
    if (texts.length || !isNone)
      onChange({ isNone: false, lists: { ...lists, [freeTextOptions[text].list]: texts } });
  }

  return (
    <View style={styles.page}>
      <ErrorLine text={error} />
      <View style={styles.boxes}>
        <CategoryBox
          label={t('HealthProfile.noRisk')}
          picture={contentOf(questions, STATIC_NAME.NO_RISK).url}
          isSelected={isNone}
          onPress={() => onChange({ isNone: !isNone, lists: value.lists })}
        />
        {contentOf(questions, STATIC_NAME.RFs).values.map(option => {
          const { text, imageURL } = option;
          // An option with free texts is selected through its texts and not through `riskFactors`.
          // Two surgeries mark their box and are listed in it, and deleting both clears the mark.
          const texts = isFreeTextOption(text) ? lists[freeTextOptions[text].list] : [];
          return (
            <CategoryBox
              key={text}
              label={localizedField(option, 'text')}
              picture={imageURL}
              isSelected={texts.length > 0 || riskFactors.includes(text)}
              texts={texts}
              onPress={() => toggleOption(text)}
            />
          );
        })}
      </View>
      {openOption && (
        <FreeTextSheet
          title={t(freeTextOptions[openOption].title)}
          texts={lists[freeTextOptions[openOption].list]}
          onDone={texts => saveTexts(openOption, texts)}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { gap: 4 },
  boxes: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
});
