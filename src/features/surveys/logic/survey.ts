import { evaluateRelation } from '../shared/rules';
import type { NPSEvent, NPSNode } from '../data/surveys';

export type SurveyAnswer = number | string | string[];

/** By page and question: each page may number its questions from 1. */
export const answerKey = ({ eventId }: NPSEvent, questionId: string) => `${eventId} ${questionId}`;
export type SurveyAnswers = Record<string, SurveyAnswer | undefined>;

/** As the survey service names the kinds of questions. */
export const NPSQuestionType = {
  NUMBER: 'NUMBER',
  SINGLE: 'SINGLE_SELECT',
  MULTI: 'MULTI_SELECT',
  STAR: 'STAR',
  TEXT: 'TEXT',
  STORE: 'APP_STORE_RATING',
} as const;

function pageIn(
  nodes: readonly NPSNode[],
  question: string | undefined,
  answer: number,
): NPSEvent | undefined {
  for (const { questionId, children, config, event } of nodes) {
    if (questionId !== question) continue;
    // A group is replaced by its children.
    if (children?.length) {
      const page = pageIn(children, question, answer);
      if (page) return page;
    } else if (config && evaluateRelation(config.relation, answer, parseFloat(String(config.value)))) {
      return event;
    }
  }
  return undefined;
}

/** The page about the store stands alone, and is titled by its question. */
export function storePage({ questions: [question, ...others], ...page }: NPSEvent): NPSEvent {
  const { questionTitle, questionDescription, ...asked } = question!;
  return {
    ...page,
    title: questionTitle || page.title,
    description: questionDescription || page.description,
    questions: [asked, ...others],
  };
}

/** The page to which an answer to the first question leads. */
export function followUp({ event, children }: NPSNode, answer: number) {
  const question = event?.questions[0]?.questionId;
  return question && Array.isArray(children) ? pageIn(children, question, answer) : undefined;
}

/** The answers of a page as they are sent: choices in one text, nothing as null. */
export const answersOf = (page: NPSEvent, answers: SurveyAnswers) =>
  page.questions.map(({ questionId }) => {
    const answer = answers[answerKey(page, questionId)];
    return { questionId, answer: (Array.isArray(answer) ? answer.join() : answer) || null };
  });
