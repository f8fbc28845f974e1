const stateOf = (address: string) => new URL(address).searchParams.get('state');

/** Whether a sign-in that has ended at `end` is the one that began on `page`. Where that one names no state, none comes back. */
export function isAnswerTo(page: string, end: string) {
  const state = stateOf(page);
  return !state || stateOf(end) === state;
}
