const { stdout } = process;
/** A terminal shows one line, which is updated each second. A file gets a new line each time, so there are fewer. */
const INTERVAL_MS = stdout.isTTY ? 1000 : 20_000;

/** Prints a text. In a terminal, this replaces the progress of a running task, which appears again below the text. */
export const print = text => console.log(stdout.isTTY ? `\r\x1b[K${text}` : text);

/**
 * Runs a long task, and shows its progress and time. The task gets a function that sets the current step, as a text or
 * as a function that returns one.
 */
export async function withProgress(title, work) {
  const startTime = Date.now();
  let step = '';
  function show() {
    const text = typeof step === 'function' ? step() : step;
    const line = `${title} … ${text && `${text}, `}${Math.round((Date.now() - startTime) / 1000)} s`;
    stdout.write(stdout.isTTY ? `\r\x1b[K${line}` : `${line}\n`);
  }
  show();
  const timer = setInterval(show, INTERVAL_MS);
  try {
    const result = await work(nextStep => (step = nextStep));
    step = 'done';
    return result;
  } finally {
    clearInterval(timer);
    show();
    if (stdout.isTTY) stdout.write('\n');
  }
}
