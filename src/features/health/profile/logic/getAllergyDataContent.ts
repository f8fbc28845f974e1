import { STATIC_NAME } from '@/base/constants/health';
import { getStepContent, type Questions } from '../../logic/questions';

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
export function getAllergyDataContent(questions: Questions) {
  const greyed = getStepContent(questions, STATIC_NAME.ALLERGY_DISABLED).values;
  return getStepContent(questions, STATIC_NAME.ALLERGIES).values.flatMap(option => {
    const name = option.text.trim();
    if (!isCategory(name)) return [];
    const off = greyed.find(({ text }) => [`${name} Disabled`, name].includes(text.trim()));
    return [{ ...categories[name], option, off: off?.imageURL }];
  });
}
