/** Nobody waits longer to hear whether something is saved. */
export const PATIENCE_MS = 10_000;

/**
 * Sends what would count twice if it were sent twice. When that fails the answer may have got lost: `look` gives what has
 * arrived. Who sends the same `again` looks there first, and sends nothing as long as nobody can tell.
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
