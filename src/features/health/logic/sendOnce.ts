/** How long somebody waits to hear whether something is saved. */
export const SAVING_MS = 10_000;

/**
 * Sends something that mustn't arrive twice. When it fails, only the answer may have got lost, so `look` asks whether
 * it has arrived. With `again`, for a repeated try, that is asked first, and nothing is sent if it can't be told.
 */
export async function sendOnce<Result>(
  send: () => Promise<Result>,
  look: () => Promise<Result | undefined>,
  again = false,
): Promise<Result> {
  const before = again ? await look() : undefined;
  if (before) return before;
  try {
    return await send();
  } catch (error) {
    const now = await look().catch(() => undefined);
    if (!now) throw error;
    return now;
  }
}
