const headings = '#root :is(h1, h2, h3, [role=heading])';

/** The screen is drawn first: to look for what is visible, the browser has to lay everything out. */
const PAUSE_MS = 50;

let watching: MutationObserver | undefined;
let pause: ReturnType<typeof setTimeout>;
/** The element that had the focus on each screen that is covered now, the latest last. */
let left: HTMLElement[] = [];
/** The heading after which the window is named, and what it said then. */
let named: { heading: HTMLElement; text: string | null } | undefined;

const focused = () =>
  document.activeElement === document.body ? null : (document.activeElement as HTMLElement | null);
const isInFront = (element: HTMLElement) =>
  element.checkVisibility() && !element.closest('[aria-hidden=true]');

/** A heading can change in its place, as from one question to the next, or go with the page that was loading. */
const isNamed = () => !!named && named.heading.isConnected && named.heading.textContent === named.text;

/** Names the window after the screen's heading. A screen reader begins there, or where somebody comes back to. */
function begin() {
  const heading = [...document.querySelectorAll<HTMLElement>(headings)].find(
    element => element.textContent && isInFront(element),
  );
  if (!heading) return (named = undefined);
  const text = heading.textContent;
  const isSaid = named?.heading === heading && named.text === text;
  named = { heading, text };
  document.title = `${text} · Pellio`;
  // A field may have the focus already. What keeps it, such as a tab, wasn't left; a link on a page that is hidden now was.
  const current = focused();
  const kept = current && isInFront(current) ? current : undefined;
  left = left.filter(element => element !== kept);
  if (kept && (kept !== heading || isSaid)) return;
  const before = left.findLast(isInFront);
  if (!before) {
    heading.tabIndex = -1;
    heading.style.outline = 'none';
    // What has the focus already would say nothing new.
    heading.blur();
  }
  (before ?? heading).focus({ preventScroll: true });
}

function lookForHeading() {
  clearTimeout(pause);
  watching?.disconnect();
  pause = setTimeout(() => {
    begin();
    watching = new MutationObserver(() => isNamed() || lookForHeading());
    const all = { childList: true, subtree: true, characterData: true };
    watching.observe(document.getElementById('root')!, all);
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

/**
 * After a window has closed. It gives the focus back to what has opened it; if that has gone, somebody is nowhere on the
 * page, and hears where they are.
 */
export const introduceAgain = () =>
  void setTimeout(() => {
    if (focused() || document.querySelector('[aria-modal=true]')) return;
    named = undefined;
    lookForHeading();
  }, PAUSE_MS);
