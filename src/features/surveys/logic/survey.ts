import type { NPSEvent, NPSNode } from '../data/surveys';
import { evaluateRelation } from '../shared/rules';

export type SurveyAnswer = number | string | string[];

/** The key of an answer. It contains the page, because each page may number its questions from 1. */
export const getAnswerKey = ({ eventId }: NPSEvent, questionId: string) => `${eventId} ${questionId}`;
export type SurveyAnswers = Record<string, SurveyAnswer | undefined>;

/** The types of questions, as the survey service names them. */
export const NPSQuestionType = {
  NUMBER: 'NUMBER',
  SINGLE: 'SINGLE_SELECT',
  MULTI: 'MULTI_SELECT',
  STAR: 'STAR',
  TEXT: 'TEXT',
  STORE: 'APP_STORE_RATING',
} as const;

function findPage(
  nodes: readonly NPSNode[],
  question: string | undefined,
  answer: number,
): NPSEvent | undefined {
  for (const { questionId, children, config, event } of nodes) {
    if (questionId !== question) continue;
    // The condition of a group itself is ignored: those of its children count.
    if (children?.length) {
      const page = findPage(children, question, answer);
      if (page) return page;
    } else if (config && evaluateRelation(config.relation, answer, parseFloat(String(config.value)))) {
      return event;
    }
  }
  return undefined;
}

/** The page that asks for a rating in the app store. It is shown alone, with its question as the title. */
export function getAppStorePage({ questions: [question, ...otherQuestions], ...page }: NPSEvent): NPSEvent {
  const { questionTitle, questionDescription, ...questionWithoutTitle } = question!;
  return {
    ...page,
    title: questionTitle || page.title,
    description: questionDescription || page.description,
    questions: [questionWithoutTitle, ...otherQuestions],
  };
}

/** The page that follows after this answer to the first question. */
export function getFollowUpPage({ event, children }: NPSNode, answer: number) {
  const question = event?.questions[0]?.questionId;
  return question && Array.isArray(children) ? findPage(children, question, answer) : undefined;
}

/** The answers of a page in the format of the service: several options as one text, and null for a missing answer. */
export const formatAnswers = (page: NPSEvent, answers: SurveyAnswers) =>
  page.questions.map(({ questionId }) => {
    const answer = answers[getAnswerKey(page, questionId)];
    return { questionId, answer: (Array.isArray(answer) ? answer.join() : answer) || null };
  });
