/** An answer, as the advisor's page sends it. */
type Input = Record<'action' | 'text_value' | 'label', string>;

export type Answers = Record<string, string | string[] | undefined>;

/** The skin concerns, by the keys of their buttons. */
const concerns: Record<string, string | undefined> = {
  redness_ui: 'redness',
  wrinkles_ui: 'wrinkles and fine lines',
  eyebags_ui: 'eyebags',
  dull_tired_ui: 'dull skin',
  anti_age_ui: 'aging',
  dark_circles_ui: 'dark circles',
  visible_pores_ui: 'visible pores',
  sagging_skin_ui: 'sagging skin',
  hyperpigmentation_ui: 'hyperpigmentation',
  acne_ui: 'acne',
};

/** The actions that remove a condition from the answers. */
const removedConditions: Record<string, string | undefined> = {
  'Unset eyebags_ui': 'eyebags',
  'Unset dark_spots_ui': 'darkspots',
  'Unset wrinkles_ui': 'wrinkles',
};

const toList = (answer: Answers[string]) => (Array.isArray(answer) ? answer : []);
const without = (list: string[], removed: string) => list.filter(entry => entry !== removed);
const getTextOfAction = (action: string, expectedAction: string, text: string) =>
  action === expectedAction ? text : '';

type Rule = (input: Input, previousAnswer: Answers[string]) => string | string[];

/** How to interpret an answer, by the page on which it was given. */
const rules: Record<string, Rule | undefined> = {
  skinConcerns({ action }, previousAnswer) {
    const [operation, key = ''] = action.split(' ');
    const concern = concerns[key];
    const list = toList(previousAnswer);
    if (!concern || !/^(Uns|S)et$/.test(operation!)) return list;
    return operation === 'Set' ? [...list, concern] : without(list, concern);
  },
  conditions({ action, label }, previousAnswer) {
    const removedCondition = removedConditions[action];
    return removedCondition
      ? without(toList(previousAnswer), removedCondition)
      : [...toList(previousAnswer), label];
  },
  skincareroutine: ({ action }) => (action === 'Set skincareroutine_advanced_ui' ? 'advanced' : 'basic'),
  selfieOrNot: ({ text_value }) => (text_value === 'video' ? 'take selfie' : 'skip selfie'),
  skinType: ({ action, text_value }) =>
    getTextOfAction(action, 'Set skin_type', text_value === 'WIZARD' ? "I don't know" : text_value),
  gender: ({ action, text_value }) => getTextOfAction(action, 'Set gender_ui', text_value),
  age: ({ action, text_value }) => getTextOfAction(action, 'Set age_ui', text_value),
};

/** Adds an answer. Answers of pages without a rule are ignored. */
export function addAnswer(answers: Answers, page: string, payload: Record<string, unknown>): Answers {
  // The advisor's page belongs to a partner, and may send numbers instead of texts, such as the age.
  const getText = (name: string) => String(payload[name] ?? '');
  const input = { action: getText('action'), text_value: getText('text_value'), label: getText('label') };
  const rule = Object.hasOwn(rules, page) ? rules[page] : undefined;
  return rule ? { ...answers, [page]: rule(input, answers[page]) } : answers;
}

/** The user's answer on a page, as text for reports. */
export function getOptionsValue(answers: Answers, page: string) {
  const answer = answers[page] ?? '';
  return Array.isArray(answer) ? answer.join(',') : answer;
}
