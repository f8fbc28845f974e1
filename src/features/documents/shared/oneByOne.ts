/**
 * Sends files one after the other and returns those that have arrived. Fails only when none has, with the last error;
 * `onLost` hears of each.
 */
export async function oneByOne<File, Stored>(
  files: readonly File[],
  send: (file: File) => Promise<Stored>,
  onLost?: (error: unknown) => void,
): Promise<Stored[]> {
  const stored: Stored[] = [];
  let reason: unknown;
  for (const file of files)
    await send(file).then(
      one => stored.push(one),
      error => {
        reason = error;
        onLost?.(error);
      },
    );
  if (!stored.length) throw reason;
  return stored;
}
