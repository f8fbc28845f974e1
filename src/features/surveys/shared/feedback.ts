import { getConfigValueByLang, type AppConfigEntry } from '@/base/helpers/appConfig';

/** One answer to a question about a visit. */
export interface FeedbackAnswer {
  feedbackQuestionId: string;
  rating?: number;
  comments?: string;
}

/** The types of questions, as the configuration names them. */
export const FeedbackQuestionType = { star: 'star', number: 'number', text: 'text' } as const;

type Kind = keyof typeof FeedbackQuestionType;

export interface FeedbackQuestion {
  id: string;
  type: Kind;
  description: string;
  /** The highest rating, or the maximum length of a text. */
  maxValue: number;
  /** The error text for a missing answer. */
  illustration: string;
}

const MAX_TEXT_LENGTH = 100;
const isKind = (type: unknown): type is Kind => Object.hasOwn(FeedbackQuestionType, String(type));

/** The questions that the user can answer. Ratings without a highest value are left out. */
export const getFeedbackQuestions = (entries: readonly AppConfigEntry[] | null): FeedbackQuestion[] =>
  (entries ?? []).flatMap(entry => {
    const { id = '', type, active } = entry;
    if (!isKind(type) || active === 'false') return [];
    const isText = type === FeedbackQuestionType.text;
    const maxValue = Number(entry.maxValue ?? (isText ? MAX_TEXT_LENGTH : 0)) || 0;
    if (!isText && maxValue < 1) return [];
    // Without a text the user couldn't answer the question, so English replaces a missing translation.
    const getText = (field: string) => getConfigValueByLang(entry, field) || (entry[field] ?? '');
    return [
      { id, type, maxValue, description: getText('description'), illustration: getText('illustration') },
    ];
  });

export const createEmptyAnswers = (questions: readonly FeedbackQuestion[]): FeedbackAnswer[] =>
  questions.map(({ id, type }) => ({
    feedbackQuestionId: id,
    ...(type === FeedbackQuestionType.text ? { comments: '' } : { rating: 0 }),
  }));

/** Only ratings are required. */
export const isMissing = ({ rating }: FeedbackAnswer) => rating !== undefined && rating <= 0;
