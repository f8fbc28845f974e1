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
const takenBack: Record<string, string | undefined> = {
  'Unset eyebags_ui': 'eyebags',
  'Unset dark_spots_ui': 'darkspots',
  'Unset wrinkles_ui': 'wrinkles',
};

const listOf = (answer: Answers[string]) => (Array.isArray(answer) ? answer : []);
const without = (list: string[], gone: string) => list.filter(entry => entry !== gone);
const ifSet = (action: string, wanted: string, text: string) => (action === wanted ? text : '');

type Rule = (input: Input, before: Answers[string]) => string | string[];

/** How an answer is read, by the page on which it was given. */
const rules: Record<string, Rule | undefined> = {
  skinConcerns({ action }, before) {
    const [way, key = ''] = action.split(' ');
    const concern = concerns[key];
    const list = listOf(before);
    if (!concern || !/^(Uns|S)et$/.test(way!)) return list;
    return way === 'Set' ? [...list, concern] : without(list, concern);
  },
  conditions({ action, label }, before) {
    const gone = takenBack[action];
    return gone ? without(listOf(before), gone) : [...listOf(before), label];
  },
  skincareroutine: ({ action }) => (action === 'Set skincareroutine_advanced_ui' ? 'advanced' : 'basic'),
  selfieOrNot: ({ text_value }) => (text_value === 'video' ? 'take selfie' : 'skip selfie'),
  skinType: ({ action, text_value }) =>
    ifSet(action, 'Set skin_type', text_value === 'WIZARD' ? "I don't know" : text_value),
  gender: ({ action, text_value }) => ifSet(action, 'Set gender_ui', text_value),
  age: ({ action, text_value }) => ifSet(action, 'Set age_ui', text_value),
};

/** Adds an answer. Those of pages without a rule are ignored. */
export function withInput(answers: Answers, page: string, told: Record<string, unknown>): Answers {
  // The advisor's page belongs to a partner, and may send numbers, such as the age.
  const textAt = (name: string) => String(told[name] ?? '');
  const input = { action: textAt('action'), text_value: textAt('text_value'), label: textAt('label') };
  const rule = Object.hasOwn(rules, page) ? rules[page] : undefined;
  return rule ? { ...answers, [page]: rule(input, answers[page]) } : answers;
}

/** What somebody has answered on a page, as reports say it. */
export function getOptionsValue(answers: Answers, page: string) {
  const answer = answers[page] ?? '';
  return Array.isArray(answer) ? answer.join(',') : answer;
}
