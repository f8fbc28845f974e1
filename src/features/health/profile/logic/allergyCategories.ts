import { STATIC_NAME } from '@/base/constants/health';
import { getLocalizedText } from '@/base/texts/text';
import type { HealthOption } from '../../data/healthOnboarding';
import { contentOf, subOptionsOf, type Questions } from '../../logic/questions';

/** For each category: the list with its answers, and the texts for users who write their own answer. */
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
const isCategory = (text: string): text is keyof typeof categories => text in categories;
const categoryNames = Object.keys(categories).filter(isCategory);

/** If an editor has renamed a single category, returns its former name. */
function getRenamedCategory(options: readonly HealthOption[]) {
  const missingNames = categoryNames.filter(name => !options.some(({ text }) => text.trim() === name));
  return options.length === categoryNames.length && missingNames.length === 1 ? missingNames[0] : undefined;
}

/** The server's categories of allergies. `disabledPicture` is for patients who have no such allergy. */
export function allergyCategories(questions: Questions) {
  const disabledOptions = contentOf(questions, STATIC_NAME.ALLERGY_DISABLED).values;
  const options = contentOf(questions, STATIC_NAME.ALLERGIES).values;
  const renamedCategory = getRenamedCategory(options);
  return options.flatMap(option => {
    const text = option.text.trim();
    const name = isCategory(text) ? text : renamedCategory;
    if (!name) return [];
    const disabledOption = disabledOptions.find(disabled =>
      [name, text].includes(disabled.text.trim().replace(/ Disabled$/, '')),
    );
    return [{ ...categories[name], option, disabledPicture: disabledOption?.imageURL }];
  });
}

/**
 * The categories for pages outside this repository: a row for each, with the fields that these pages expect.
 * @public
 */
export const getAllergyDataContent = (rows: readonly HealthOption[] = []) => ({
  values: rows.map(row => {
    const name = Object.keys(categories).find(category => row.text?.includes(category));
    const texts = name && isCategory(name) ? categories[name] : undefined;
    return {
      ...row,
      subValues: subOptionsOf(row).map(text => ({ text, isSelected: false })),
      heading: texts ? getLocalizedText(texts.heading) : '',
      textPlaceHolder: texts ? getLocalizedText(texts.placeholder) : '',
    };
  }),
});
