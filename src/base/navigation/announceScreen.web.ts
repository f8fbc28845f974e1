const headings = '#root :is(h1, h2, h3, [role=heading])';
const windows = '[aria-modal=true]';

/** The screen is drawn first: to look for what is visible, the browser has to lay everything out. */
const PAUSE_MS = 50;

let watching: MutationObserver | undefined;
let pause: ReturnType<typeof setTimeout>;
/** The element that had the focus on each screen that is covered now, the latest last. */
let left: HTMLElement[] = [];
/** The heading after which the window is named, and what it said then. */
let named: { heading: HTMLElement; text: string | null } | undefined;
interface Held {
  element: HTMLElement;
  /** If somebody has pressed it: its place on the page, the heading of the part in which that is, and of the next one. */
  place?: Range;
  part?: HTMLElement;
  next?: HTMLElement;
}
/** What has the focus. */
let held: Held | undefined;

const focused = () =>
  document.activeElement === document.body ? null : (document.activeElement as HTMLElement | null);
const isInFront = (element: HTMLElement) =>
  element.checkVisibility() && !element.closest('[aria-hidden=true]');
const allHeadings = () => [...document.querySelectorAll<HTMLElement>(headings)];

document.addEventListener('focusin', () => {
  const element = focused();
  if (element) held = { element };
});
function notePart() {
  if (!held?.element.closest('#root')) return;
  const { element } = held;
  const isBelow = (heading: HTMLElement) =>
    heading.compareDocumentPosition(element) & Node.DOCUMENT_POSITION_FOLLOWING;
  const all = allHeadings();
  const at = all.findLastIndex(isBelow);
  held.part = all[at];
  held.next = all[at + 1];
  // It stays where it is when the element goes.
  held.place = document.createRange();
  held.place.selectNode(element);
}
document.addEventListener('click', notePart, true);
document.addEventListener('keydown', notePart, true);
// Whoever presses beside it has left it, and isn't led back. What goes from the page is out of it by the time of the task.
document.addEventListener('focusout', ({ target }) =>
  setTimeout(() => {
    const element = held?.element;
    if (element === target && element?.isConnected && !focused() && !element.closest(windows))
      held = undefined;
  }),
);

/** A heading can change in its place, as from one question to the next, or go with the page that was loading. */
const isNamed = () => !!named && named.heading.isConnected && named.heading.textContent === named.text;

/** What somebody was at has gone, such as "Try again" after an outage, a line of a cart, or a window with its opener. */
const isNowhere = () => !!held && !held.element.isConnected && !focused() && !document.querySelector(windows);

/** Buttons in a footer stay where they are, and change what stands above them. */
function isInScroller(element: HTMLElement | null): boolean {
  if (!element) return false;
  return /auto|scroll/.test(getComputedStyle(element).overflow) || isInScroller(element.parentElement);
}

/** What stands now where something has gone: its text, or its heading. The buttons in it may still be busy. */
function nowAt({ place, next }: Held) {
  const { startContainer, startOffset } = place!;
  const there = startContainer.childNodes[startOffset] ?? startContainer.lastChild;
  const element = (there instanceof Element ? there : startContainer) as Element;
  const box = element.closest<HTMLElement>('div:not([role])');
  const start = box?.querySelector<HTMLElement>(headings) ?? box;
  // It has left nothing: what follows is about something else.
  if (!start || start === next) return undefined;
  return start.textContent && isInFront(start) && isInScroller(start) ? start : undefined;
}

/** Names the window after the screen's heading. A screen reader begins there, or where somebody comes back to. */
function begin() {
  const heading = allHeadings().find(element => element.textContent && isInFront(element));
  if (!heading) return (named = undefined);
  const text = heading.textContent;
  const isSaid = named?.heading === heading && named.text === text;
  named = { heading, text };
  // Its lines stay apart.
  document.title = `${heading.innerText} · Pellio`;
  // A field may have the focus already. What keeps it, such as a tab, wasn't left; a link on a page that is hidden now was.
  const current = focused();
  const kept = current && isInFront(current) ? current : undefined;
  left = left.filter(element => element !== kept);
  if (kept && (kept !== heading || isSaid)) return;
  // Whoever has taken a line from a list goes on there, and not at the top of the page.
  const part = isSaid && held?.part && isInFront(held.part) ? held.part : undefined;
  const before = part ? undefined : left.findLast(isInFront);
  if (before) return before.focus({ preventScroll: true });
  const now = part && nowAt(held!);
  const start = now ?? part ?? heading;
  start.tabIndex = -1;
  start.style.outline = 'none';
  // What has the focus already would say nothing new.
  start.blur();
  start.focus({ preventScroll: true });
  // That may go, too, as when the server refuses what the page has shown at once.
  if (now) notePart();
}

function lookForHeading() {
  clearTimeout(pause);
  watching?.disconnect();
  pause = setTimeout(() => {
    begin();
    watching = new MutationObserver(() => (isNamed() && !isNowhere()) || lookForHeading());
    // Windows stand beside the root.
    watching.observe(document.body, { childList: true, subtree: true, characterData: true });
  }, PAUSE_MS);
}

/**
 * Browsers don't announce a new screen, so this moves the focus to its heading. That may appear later than the screen.
 */
export function announceScreen() {
  const pressed = focused();
  left = left.filter(element => element.isConnected && element !== pressed);
  if (pressed) left.push(pressed);
  lookForHeading();
}
