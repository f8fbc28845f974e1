const { stdout } = process;
/** A terminal has one line that goes on. Where a file or another program reads, each word stays. */
const PAUSE_MS = stdout.isTTY ? 1000 : 20_000;

/**
 * Does what takes minutes, and says for how long already. The work gets a function that takes what it is at, as a text
 * or as a function that finds the text out.
 */
export async function inSight(title, work) {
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
