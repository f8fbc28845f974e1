/*
 * Lets somebody say that they have no allergies, or choose them by category. The categories come
 * from the questions, and a fixed table links each known one to its list in `Allergies` and to its
 * text keys. Pressing a row opens that category, and finishing it sends a whole new value to the
 * parent. Only the open category is state here; the answers belong to the parent.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { STATIC_NAME } from '@/base/constants/health';
import { CommonImages } from '@/base/pictures/commonImages';
import { turning } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { SwitchRow } from '@/components/choices/SwitchRow';
import { Graphic } from '@/components/images/Graphic';
import { ErrorLine } from '../../components/ErrorLine';
import { getStepContent, offeredBy, wordsIn, worded, type Questions } from '../../logic/questions';
import type { Allergies } from '../logic/answers';
import { AllergySheet } from './AllergySheet';

const WayOn = turning(CommonImages.ARROW_RIGHT_BLACK);

/**
 * The keys are the texts by which the questions name the categories. `as const` keeps the list
 * names and text keys as literal types, so the compiler can check
 * `lists[categories[category].list]`. A new category needs an entry here before its row can
 * appear.
 */
const categories = {
  [STATIC_NAME.FD_ALLERGY]: {
    list: 'foodAllergies',
    heading: 'HealthProfileOnboarding.headerOtherFoodAllergy',
    placeholder: 'HealthProfileOnboarding.enterOtherFoodAllergy',
  },
  [STATIC_NAME.MD_ALLERGY]: {
    list: 'medicationAllergies',
    heading: 'HealthProfileOnboarding.headerOtherMedicationAllergy',
    placeholder: 'HealthProfileOnboarding.enterOtherMedicationAllergy',
  },
  [STATIC_NAME.OA_ALLERGY]: {
    list: 'otherAllergies',
    heading: 'HealthProfileOnboarding.headerOtherAllergy',
    placeholder: 'HealthProfileOnboarding.enterOtherAllergy',
  },
} as const;
type Category = keyof typeof categories;
/**
 * Narrows a text from the questions to a key of the table, so the lookups that follow need no
 * cast.
 */
const isCategory = (text: string): text is Category => text in categories;

interface Props {
  questions: Questions;
  value: Allergies;
  onChange: (value: Allergies) => void;
  error?: string;
}

/** What somebody is allergic to, or that there is nothing. */
export function AllergyChoice({ questions, value, onChange, error }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // Undefined while no category is open. Otherwise it is a key of `categories`, so the list and
  // the texts can be looked up from it directly.
  const [open, setOpen] = useState<Category>();
  const { isNone, lists } = value;
  const words = wordsIn(questions);
  const options = getStepContent(questions, STATIC_NAME.ALLERGIES).values;
  // A second set of options, used only for the pictures of disabled rows.
  const greyed = getStepContent(questions, STATIC_NAME.ALLERGY_DISABLED).values;
  // The option text is trimmed because `open` was set from a trimmed text. A stray space in the
  // questions would otherwise leave the sheet without its option.
  const opened = options.find(({ text }) => text.trim() === open);

  // Turning the switch on passes `lists` on unchanged, so the answers come back when it is turned
  // off. Until then the rows can't be pressed, are faded and show the picture for disabled rows.
  return (
    <View>
      <ErrorLine text={error} />
      <View style={styles.row}>
        <Graphic source={getStepContent(questions, STATIC_NAME.NO_ALLERGY).url} style={styles.picture} />
        <View style={styles.texts}>
          <SwitchRow
            label={t('HealthProfile.noAllergies')}
            isOn={isNone}
            onChange={isOn => onChange({ isNone: isOn, lists })}
          />
        </View>
      </View>
      {options.map(option => {
        const category = option.text.trim();
        // Options that the table doesn't know get no row, as there is no list to keep their
        // answers in.
        if (!isCategory(category)) return null;
        const chosen = lists[categories[category].list];
        // For a category called `X`, this looks for an option called `X Disabled`. Without one,
        // `off` is undefined and the row has no picture source while the switch is on.
        const off = greyed.find(({ text }) => text.trim() === `${category} Disabled`);
        return (
          <Press
            key={category}
            disabled={isNone}
            onPress={() => setOpen(category)}
            heldOpacity={0.6}
            style={[styles.row, isNone && styles.off]}
          >
            <Graphic source={isNone ? off?.imageURL : option.imageURL} style={styles.picture} />
            <View style={styles.texts}>
              <Text numberOfLines={1} style={[styles.name, !!chosen.length && styles.chosenName]}>
                {worded(option, 'text')}
              </Text>
              {!!chosen.length && (
                <Text numberOfLines={2} style={styles.chosen}>
                  {chosen.map(words).join(t('HealthProfile.comma'))}
                </Text>
              )}
            </View>
            <Graphic source={WayOn} style={styles.arrow} />
          </Press>
        );
      })}
      {open && (
        <AllergySheet
          title={worded(opened, 'text')}
          offered={offeredBy(opened)}
          words={words}
          chosen={lists[categories[open].list]}
          heading={categories[open].heading}
          placeholder={categories[open].placeholder}
          onDone={texts => {
            // `open` is a constant of this render, so it still names the category after `setOpen`.
            // Only that list is replaced, and the others are copied as they are. An empty result
            // is stored with `isNone: false`: having no entries is not the same as having said
            // that there are no allergies.
            setOpen(undefined);
            onChange({ isNone: false, lists: { ...lists, [categories[open].list]: texts } });
          }}
        />
      )}
    </View>
  );
}

/**
 * `texts` takes the width between the picture and the arrow, which keeps the arrows aligned at the
 * end. `chosenName` follows `name` in the style array, so its bold font wins.
 */
const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    row: {
      minHeight: 72,
      flexDirection: 'row',
      alignItems: 'center',
      gap: 16,
      paddingVertical: 12,
      borderBottomWidth: 1,
      borderBottomColor: border.border_default,
    },
    off: { opacity: 0.5 },
    picture: { width: 32, height: 32 },
    texts: { flex: 1, gap: 2 },
    name: { ...typography.subhead_regular, color: text.text_heading },
    chosenName: typography.subhead_bold,
    chosen: { ...typography.content_regular, color: text.text_body },
    arrow: { width: 20, height: 20, tintColor: text.text_body },
  });
