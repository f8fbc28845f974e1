/**
 * The answer for pages outside this repository, which get an empty list if the service has found nothing. Every answer
 * contains its status, so an answer with nothing else is empty.
 */
export const answerOrEmptyList = <Answer extends object>(answer: Answer) =>
  Object.keys(answer).length > 1 ? answer : [];
