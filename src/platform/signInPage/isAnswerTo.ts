const getState = (address: string) => new URL(address).searchParams.get('state');

/**
 * Whether a sign-in that has ended at the URL `end` began on `page`. If `page` contains no state, any answer is
 * accepted.
 */
export function isAnswerTo(page: string, end: string) {
  const state = getState(page);
  return !state || getState(end) === state;
}
