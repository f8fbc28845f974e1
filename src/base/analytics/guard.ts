export const note = (error: unknown) => console.log('An analytics step failed:', error);

/**
 * Runs a step of analytics. Whatever fails in it, now or later, is noted here and never reaches the caller: a booking
 * that worked mustn't look failed because its event didn't.
 */
export async function guarded(step: () => unknown): Promise<void> {
  try {
    await step();
  } catch (error) {
    note(error);
  }
}
