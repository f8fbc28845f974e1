const headings = '#root :is(h1, h2, h3, [role=heading])';

let waiting: MutationObserver | undefined;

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
  waiting?.disconnect();
  if (begin()) return;
  waiting = new MutationObserver(() => begin() && waiting?.disconnect());
  waiting.observe(document.getElementById('root')!, { childList: true, subtree: true });
}
