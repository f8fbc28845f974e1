const headings = '#root :is(h1, h2, h3, [role=heading])';

/** The screen is drawn first: to look for what is visible, the browser has to lay everything out. */
const PAUSE_MS = 50;

let waiting: MutationObserver | undefined;
let pause: ReturnType<typeof setTimeout>;

/** Names the window after the screen's heading, and lets a screen reader begin there. */
function begin() {
  const heading = [...document.querySelectorAll<HTMLElement>(headings)].find(
    element => element.checkVisibility() && !element.closest('[aria-hidden=true]') && element.textContent,
  );
  if (!heading) return false;
  document.title = `${heading.textContent} · Pellio`;
  // A field may have the focus already.
  if (document.activeElement && document.activeElement !== document.body) return true;
  heading.tabIndex = -1;
  heading.style.outline = 'none';
  heading.focus({ preventScroll: true });
  return true;
}

/** A page changes without anybody hearing of it. The heading may come later than the screen. */
export function introduceScreen() {
  clearTimeout(pause);
  waiting?.disconnect();
  pause = setTimeout(() => {
    if (begin()) return;
    waiting = new MutationObserver(introduceScreen);
    waiting.observe(document.getElementById('root')!, { childList: true, subtree: true });
  }, PAUSE_MS);
}
