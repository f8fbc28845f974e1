const { stdout } = process;
/** In a terminal the line is rewritten each second. In a file each one stays, so there are fewer. */
const PAUSE_MS = stdout.isTTY ? 1000 : 20_000;

/**
 * Runs a long task and shows its progress and time. The task gets a function to which it gives its current step, as a
 * text or as a function that returns one.
 */
export async function withProgress(title, work) {
  const begin = Date.now();
  let at = '';
  function show() {
    const text = typeof at === 'function' ? at() : at;
    const line = `${title} … ${text && `${text}, `}${Math.round((Date.now() - begin) / 1000)} s`;
    stdout.write(stdout.isTTY ? `\r\x1b[K${line}` : `${line}\n`);
  }
  show();
  const clock = setInterval(show, PAUSE_MS);
  try {
    const result = await work(next => (at = next));
    at = 'done';
    return result;
  } finally {
    clearInterval(clock);
    show();
    if (stdout.isTTY) stdout.write('\n');
  }
}
