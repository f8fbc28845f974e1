export const logFailure = (error: unknown) => console.log('An analytics step failed:', error);

/**
 * Runs a step of analytics. If the step fails, the error is logged and never reaches the caller: a booking mustn't look
 * failed because its event did.
 */
export async function catchAndLog(step: () => unknown): Promise<void> {
  try {
    await step();
  } catch (error) {
    logFailure(error);
  }
}
