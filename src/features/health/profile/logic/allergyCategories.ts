import { STATIC_NAME } from '@/base/constants/health';
import { getLocalizedText } from '@/base/texts/text';
import type { HealthOption } from '../../data/firstQuestions';
import { contentOf, offeredBy, type Questions } from '../../logic/questions';

/** The list in which the answers of a category stand, and what somebody is asked who writes down another one. */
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

/** The categories of allergies that the server offers, each with its picture while somebody has none. */
export function allergyCategories(questions: Questions) {
  const greyed = contentOf(questions, STATIC_NAME.ALLERGY_DISABLED).values;
  return contentOf(questions, STATIC_NAME.ALLERGIES).values.flatMap(option => {
    const name = option.text.trim();
    if (!isCategory(name)) return [];
    const off = greyed.find(({ text }) => [`${name} Disabled`, name].includes(text.trim()));
    return [{ ...categories[name], option, off: off?.imageURL }];
  });
}

/** @public The same for pages outside this repository: a row for each category, in the words of its fields. */
export const getAllergyDataContent = (rows: readonly HealthOption[] = []) => ({
  values: rows.map(row => {
    const name = Object.keys(categories).find(category => row.text?.includes(category));
    const asked = name && isCategory(name) ? categories[name] : undefined;
    return {
      ...row,
      subValues: offeredBy(row).map(text => ({ text, isSelected: false })),
      heading: asked ? getLocalizedText(asked.heading) : '',
      textPlaceHolder: asked ? getLocalizedText(asked.placeholder) : '',
    };
  }),
});
