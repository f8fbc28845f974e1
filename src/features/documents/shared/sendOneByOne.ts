/**
 * Sends files one after the other and returns those that were stored. `onError` gets the error of each file that failed.
 * If all files fail, the last error is thrown.
 */
export async function sendOneByOne<File, Stored>(
  files: readonly File[],
  send: (file: File) => Promise<Stored>,
  onError?: (error: unknown) => void,
): Promise<Stored[]> {
  const stored: Stored[] = [];
  let lastError: unknown;
  for (const file of files)
    await send(file).then(
      storedFile => stored.push(storedFile),
      error => {
        lastError = error;
        onError?.(error);
      },
    );
  if (!stored.length) throw lastError;
  return stored;
}
