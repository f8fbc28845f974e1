import { getConfigValueByLang, type AppConfigEntry } from '@/base/helpers/appConfig';

/** One answer to a question about a visit. */
export interface FeedbackAnswer {
  feedbackQuestionId: string;
  rating?: number;
  comments?: string;
}

/** The kinds of questions, as the configuration names them. */
export const FeedbackQuestionType = { star: 'star', number: 'number', text: 'text' } as const;

type Kind = keyof typeof FeedbackQuestionType;

export interface FeedbackQuestion {
  id: string;
  type: Kind;
  description: string;
  /** The highest choice, or the length of a text. */
  maxValue: number;
  /** Says what is missing. */
  illustration: string;
}

const LONGEST_TEXT = 100;
const isKind = (type: unknown): type is Kind => Object.hasOwn(FeedbackQuestionType, String(type));

/** The questions that can be shown. One without choices could never be answered. */
export const questionsOf = (entries: readonly AppConfigEntry[] | null): FeedbackQuestion[] =>
  (entries ?? []).flatMap(entry => {
    const { id = '', type, active } = entry;
    if (!isKind(type) || active === 'false') return [];
    const isText = type === FeedbackQuestionType.text;
    const maxValue = Number(entry.maxValue ?? (isText ? LONGEST_TEXT : 0)) || 0;
    if (!isText && maxValue < 1) return [];
    // Nobody can rate what isn't asked, so English is better than nothing.
    const word = (field: string) => getConfigValueByLang(entry, field) || (entry[field] ?? '');
    return [{ id, type, maxValue, description: word('description'), illustration: word('illustration') }];
  });

export const emptyAnswers = (questions: readonly FeedbackQuestion[]): FeedbackAnswer[] =>
  questions.map(({ id, type }) => ({
    feedbackQuestionId: id,
    ...(type === FeedbackQuestionType.text ? { comments: '' } : { rating: 0 }),
  }));

/** Only ratings have to be given. */
export const isMissing = ({ rating }: FeedbackAnswer) => rating !== undefined && rating <= 0;
