/** How long the user waits for the confirmation that something is saved. */
export const SAVE_TIMEOUT_MS = 10_000;

/**
 * Sends something that must not be saved twice. If the request fails, perhaps only the response was lost, so
 * `findSaved` checks whether the server has saved it. For a retry (`isRetry`) this check comes first, and nothing is
 * sent if the check fails.
 */
export async function sendOnce<Result>(
  send: () => Promise<Result>,
  findSaved: () => Promise<Result | undefined>,
  isRetry = false,
): Promise<Result> {
  const savedEarlier = isRetry ? await findSaved() : undefined;
  if (savedEarlier) return savedEarlier;
  try {
    return await send();
  } catch (error) {
    const saved = await findSaved().catch(() => undefined);
    if (!saved) throw error;
    return saved;
  }
}
