const headingSelector = '#root :is(h1, h2, h3, [role=heading])';
const dialogSelector = '[aria-modal=true]';

/** Waits until the screen is rendered, since searching for visible elements makes the browser compute the layout. */
const SEARCH_DELAY_MS = 50;

let observer: MutationObserver | undefined;
let searchTimer: ReturnType<typeof setTimeout>;
/** For each covered screen, the element that had the focus there. The latest is the last. */
let previousFocus: HTMLElement[] = [];
/** The heading that gave the browser window its current title, and the heading's text at that time. */
let titleSource: { heading: HTMLElement; text: string | null } | undefined;
interface FocusedElement {
  element: HTMLElement;
  /**
   * If the user has pressed the element: its position on the page, the heading of its section, and the next heading.
   */
  position?: Range;
  sectionHeading?: HTMLElement;
  nextHeading?: HTMLElement;
}
/** The element that has the focus, or had it until it was removed. */
let lastFocused: FocusedElement | undefined;

const getFocusedElement = () =>
  document.activeElement === document.body ? null : (document.activeElement as HTMLElement | null);
const isVisible = (element: HTMLElement) =>
  getComputedStyle(element).visibility === 'visible' &&
  element.getClientRects().length > 0 &&
  !element.closest('[aria-hidden=true]');
const findHeadings = () => [...document.querySelectorAll<HTMLElement>(headingSelector)];

document.addEventListener('focusin', () => {
  const element = getFocusedElement();
  if (element) lastFocused = { element };
});
function rememberSection() {
  if (!lastFocused?.element.closest('#root')) return;
  const { element } = lastFocused;
  const isBelow = (heading: HTMLElement) =>
    heading.compareDocumentPosition(element) & Node.DOCUMENT_POSITION_FOLLOWING;
  const headings = findHeadings();
  const index = headings.findLastIndex(isBelow);
  lastFocused.sectionHeading = headings[index];
  lastFocused.nextHeading = headings[index + 1];
  // The range keeps its position when the element is removed.
  lastFocused.position = document.createRange();
  lastFocused.position.selectNode(element);
}
document.addEventListener('click', rememberSection, true);
document.addEventListener('keydown', rememberSection, true);
// A user who presses next to the element has left it, so the focus doesn't return there. If the element was removed
// from the page instead, it is already disconnected when this task runs.
document.addEventListener('focusout', ({ target }) =>
  setTimeout(() => {
    const element = lastFocused?.element;
    if (
      element === target &&
      element?.isConnected &&
      !getFocusedElement() &&
      !element.closest(dialogSelector)
    )
      lastFocused = undefined;
  }),
);

/**
 * Whether the title still fits. A heading's text may change, and a heading may be removed together with a loading page.
 */
const isTitleCurrent = () =>
  !!titleSource && titleSource.heading.isConnected && titleSource.heading.textContent === titleSource.text;

/** Whether the focused element was removed, such as "Try again" after an outage, or a line of a cart. */
const isFocusLost = () =>
  !!lastFocused &&
  !lastFocused.element.isConnected &&
  !getFocusedElement() &&
  !document.querySelector(dialogSelector);

/** Whether the element scrolls with the page. Buttons in a fixed footer don't, and change the content above them. */
function isInScroller(element: HTMLElement | null): boolean {
  if (!element) return false;
  return /auto|scroll/.test(getComputedStyle(element).overflow) || isInScroller(element.parentElement);
}

/** The text or heading that is now in the place of a removed element. Its buttons may still be disabled. */
function findReplacement({ position, nextHeading }: FocusedElement) {
  const { startContainer, startOffset } = position!;
  const node = startContainer.childNodes[startOffset] ?? startContainer.lastChild;
  const element = (node instanceof Element ? node : startContainer) as Element;
  const container = element.closest<HTMLElement>('div:not([role])');
  const target = container?.querySelector<HTMLElement>(headingSelector) ?? container;
  // Nothing has replaced the element, and the next section is about something else.
  if (!target || target === nextHeading) return undefined;
  return target.textContent && isVisible(target) && isInScroller(target) ? target : undefined;
}

/** Sets the window's title to the screen's heading, and moves the focus to where the screen reader should continue. */
function updateFocus() {
  const heading = findHeadings().find(element => element.textContent && isVisible(element));
  if (!heading) return (titleSource = undefined);
  const text = heading.textContent;
  const isAnnounced = titleSource?.heading === heading && titleSource.text === text;
  titleSource = { heading, text };
  // `innerText` keeps the lines of the heading apart.
  document.title = `${heading.innerText} · Pellio`;
  // An input may already have the focus. An element that keeps the focus, such as a tab, wasn't left. A link on a page
  // that is now hidden was.
  const current = getFocusedElement();
  const visibleFocus = current && isVisible(current) ? current : undefined;
  previousFocus = previousFocus.filter(element => element !== visibleFocus);
  if (visibleFocus && (visibleFocus !== heading || isAnnounced)) return;
  // A user who has removed a row from a list continues there, and not at the top of the page.
  const currentSection =
    isAnnounced && lastFocused?.sectionHeading && isVisible(lastFocused.sectionHeading)
      ? lastFocused.sectionHeading
      : undefined;
  const elementToRestore = currentSection ? undefined : previousFocus.findLast(isVisible);
  if (elementToRestore) return elementToRestore.focus({ preventScroll: true });
  const replacement = currentSection && findReplacement(lastFocused!);
  const target = replacement ?? currentSection ?? heading;
  target.tabIndex = -1;
  target.style.outline = 'none';
  // Screen readers don't announce an element that already has the focus, so remove the focus first.
  target.blur();
  target.focus({ preventScroll: true });
  // The new element may be removed, too, for example if the server refuses a change that the page has already shown.
  if (replacement) rememberSection();
}

function scheduleFocusUpdate() {
  clearTimeout(searchTimer);
  observer?.disconnect();
  searchTimer = setTimeout(() => {
    updateFocus();
    observer = new MutationObserver(() => (isTitleCurrent() && !isFocusLost()) || scheduleFocusUpdate());
    // Dialogs are rendered outside of the root element.
    observer.observe(document.body, { childList: true, subtree: true, characterData: true });
  }, SEARCH_DELAY_MS);
}

/**
 * Browsers don't announce a new screen, so this moves the focus to the screen's heading, which may be rendered later
 * than the screen.
 */
export function announceScreen() {
  const pressedElement = getFocusedElement();
  previousFocus = previousFocus.filter(element => element.isConnected && element !== pressedElement);
  if (pressedElement) previousFocus.push(pressedElement);
  scheduleFocusUpdate();
}
