const headings = '#root :is(h1, h2, h3, [role=heading])';

/** The screen is drawn first: to look for what is visible, the browser has to lay everything out. */
const PAUSE_MS = 50;

let waiting: MutationObserver | undefined;
let pause: ReturnType<typeof setTimeout>;
/** The element that had the focus on each screen that is covered now, the latest last. */
let left: HTMLElement[] = [];

const focused = () =>
  document.activeElement === document.body ? null : (document.activeElement as HTMLElement | null);
const isInFront = (element: HTMLElement) =>
  element.checkVisibility() && !element.closest('[aria-hidden=true]');

/** Names the window after the screen's heading. A screen reader begins there, or where somebody comes back to. */
function begin() {
  const heading = [...document.querySelectorAll<HTMLElement>(headings)].find(
    element => element.textContent && isInFront(element),
  );
  if (!heading) return false;
  document.title = `${heading.textContent} · Pellio`;
  // A field may have the focus already. What keeps it, such as a tab, wasn't left.
  const kept = focused();
  left = left.filter(element => element !== kept);
  if (kept) return true;
  const before = left.findLast(isInFront);
  if (!before) {
    heading.tabIndex = -1;
    heading.style.outline = 'none';
  }
  (before ?? heading).focus({ preventScroll: true });
  return true;
}

function lookForHeading() {
  clearTimeout(pause);
  waiting?.disconnect();
  pause = setTimeout(() => {
    if (begin()) return;
    waiting = new MutationObserver(lookForHeading);
    waiting.observe(document.getElementById('root')!, { childList: true, subtree: true });
  }, PAUSE_MS);
}

/**
 * Browsers don't announce a new screen, so this moves the focus to its heading. That may appear later than the screen.
 */
export function introduceScreen() {
  const pressed = focused();
  left = left.filter(element => element.isConnected && element !== pressed);
  if (pressed) left.push(pressed);
  lookForHeading();
}
