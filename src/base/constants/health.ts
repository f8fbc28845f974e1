/**
 * The server's names for the questions in a health profile, and for the answers that the app handles specially. The
 * server stores answers in these words in all languages, beside the translated texts.
 */
export const STATIC_NAME = {
  // Questions
  GET_STARTED: 'getStarted',
  HEIGHT: 'height',
  WEIGHT: 'weight',
  BG_TYPE: 'bloodGroups',
  BG_RH_FACTOR: 'rhesusFactors',
  RFs: 'riskFactors',
  ALLERGIES: 'allergies',
  /** The allergy categories, while the patient has selected no allergies. */
  ALLERGY_DISABLED: 'allergiesDisabled',
  NO_ALLERGY: 'noAllergies',

  // Answers. The name of the first is also that of its question.
  NO_RISK: 'No risk factors',
  PAST_SURGERIES: 'Past surgeries',
  OTHER_FACTORS: 'Other',
  FD_ALLERGY: 'Food',
  MD_ALLERGY: 'Medication',
  OA_ALLERGY: 'Other',

  // Body measurements, by their names in the configuration.
  KEY_HEIGHT: 'Height',
  KEY_WEIGHT: 'Weight',

  /** The name of the blood group on the dashboard's card. */
  BG_NAME: 'bloodGroup',

  // For pages outside this repository. Allergies are sent to the server with these names.
  FOOD_ALLERGY: 'foodAllergies',
  MEDICATION_ALLERGY: 'medicationAllergies',
  OTHERS_ALLERGY: 'otherAllergies',

  // Questions, sections, labels and messages of pages outside this repository.
  BLOOD: 'Blood group',
  ALLERGY: 'Allergy',
  RISK_FACTOR: 'Risk factor',
  HEADER_AL: 'Allergies',
  HEADER_BG: 'Blood group',
  HEADER_RF: 'Risk factors',
  HEADER_MSG_RF: 'Risk factors',
  HEADER_BP: 'Blood pressure',
  NO_ALLERGIES: 'I have no allergies',
  BMI: 'BMI',
  ABOUT_BMI: 'About the body mass index',
  SYSTOLIC: 'Systolic',
  DIASTOLIC: 'Diastolic',
  EDIT: 'Edit',
  DONE: 'Done',
} as const;

/** Patients who don't know their blood group aren't asked for the rhesus factor. */
export const DONT_KNOW = 'Don’t know';

/** What a banner asks the patient to do: create the health profile, complete it, or enter the weight. */
export const HP_BANNER_TYPE = {
  CREATE: 'HEALTH_PROFILE_CREATE',
  PARTIAL: 'HEALTH_PROFILE_PARTIAL',
  BMI: 'HEALTH_PROFILE_BMI',
} as const;

/** @public */
export const COMMON_VALUES = {
  HOME: 'home page',
  REMINDER: 'REMINDER',
  INFORMATIVE: 'INFORMATIVE',
} as const;
