import { restartApplication } from '../restart';

/** The name of the script that each version loads first. It changes with every build. */
const FIRST_SCRIPT = /start-first-[\w-]+/;

const TIMEOUT_MS = 10_000;

/**
 * Restarts the app if the web server has a newer version. Call this only after a script couldn't be loaded: the server
 * may have deleted the old ones. At other times, a restart would lose what the user is doing, such as paying.
 */
export async function restartAfterRelease() {
  // Safari 15 lacks `AbortSignal.timeout`.
  const controller = new AbortController();
  setTimeout(() => controller.abort(), TIMEOUT_MS);
  const newPage = await fetch('/', { cache: 'no-store', signal: controller.signal })
    .then(response => response.text())
    .catch(() => '');
  const [newScript] = FIRST_SCRIPT.exec(newPage) ?? [];
  if (newScript && !document.head.innerHTML.includes(newScript)) await restartApplication();
}
