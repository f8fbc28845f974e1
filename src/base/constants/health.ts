/**
 * The names under which the server keeps its questions about one's health, and the answers that mean something to the
 * application. Answers are stored in these words whatever the language; what is shown stands beside them.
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
  /** The same categories, while somebody has none. */
  ALLERGY_DISABLED: 'allergiesDisabled',
  NO_ALLERGY: 'noAllergies',

  // Answers. The first is the name of its question too.
  NO_RISK: 'No risk factors',
  PAST_SURGERIES: 'Past surgeries',
  OTHER_FACTORS: 'Other',
  FD_ALLERGY: 'Food',
  MD_ALLERGY: 'Medication',
  OA_ALLERGY: 'Other',

  // What is measured of a body, by which the configuration describes it.
  KEY_HEIGHT: 'Height',
  KEY_WEIGHT: 'Weight',

  /** Of the card on the dashboard. */
  BG_NAME: 'bloodGroup',

  // For pages outside this repository. What is posted of allergies stands under these names.
  FOOD_ALLERGY: 'foodAllergies',
  MEDICATION_ALLERGY: 'medicationAllergies',
  OTHERS_ALLERGY: 'otherAllergies',

  // Their questions, sections, labels and messages in words.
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

/** Whoever doesn't know the blood group needs no rhesus factor either. */
export const DONT_KNOW = 'Don’t know';

/** What a banner invites to: beginning a health profile, completing it, or weighing oneself. */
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
