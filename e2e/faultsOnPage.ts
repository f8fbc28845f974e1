// These run inside the page: each must stand by itself, without anything from around it.

/** The names of all components that React has drawn. */
export function drawnComponents() {
  interface Fiber {
    type?: { type?: unknown; render?: unknown } | null;
    child?: Fiber;
    sibling?: Fiber;
  }
  const names = new Set<string>();
  const visit = (first?: Fiber) => {
    for (let fiber = first; fiber; fiber = fiber.sibling) {
      const component = fiber.type?.type ?? fiber.type?.render ?? fiber.type;
      if (typeof component === 'function') names.add((component as Function).name);
      visit(fiber.child);
    }
  };
  const root = document.getElementById('root') as unknown as Record<
    string,
    { stateNode: { current: Fiber } }
  >;
  // Of its two trees React names the one that is on the page.
  visit(root[Object.keys(root).find(key => key.startsWith('__reactContainer'))!]!.stateNode.current);
  return [...names];
}

/** Brings the end of everything into sight. */
export function scrollToEnds() {
  for (const element of document.querySelectorAll('[role=dialog] *'))
    element.scrollTop = element.scrollHeight;
}

/** Controls of a dialog that lie under a bar of this height at the lower edge, where a phone has its own. */
export function controlsUnderBar(height: number) {
  const edge = innerHeight - height;
  const controls = [...document.querySelectorAll('[role=dialog] :is([role=button], [role=radio], input)')];
  return controls
    .filter(control => {
      const { top, bottom } = control.getBoundingClientRect();
      // What lies beside a sheet and closes it is as high as the window.
      return top > 0 && top < innerHeight && bottom > edge + 1;
    })
    .map(
      control => `"${control.textContent || control.getAttribute('aria-label')}" lies under the phone's bar`,
    );
}

/**
 * Texts that are cut off or run out of the box around them, and controls too small for a finger or without a name.
 * Where a specimen shows a long text, that may end in dots.
 */
export function faultsOnPage() {
  const faults: string[] = [];
  const report = (element: Element, fault: string) => {
    const specimen = element.closest('[data-testid^="specimen "]')?.getAttribute('data-testid') ?? 'page';
    const isShortened = fault === 'is cut off' && specimen.includes('long');
    const name =
      element.textContent || element.getAttribute('aria-label') || element.getAttribute('data-testid');
    if (!isShortened) faults.push(`${specimen}: "${name ?? element.tagName}" ${fault}`);
  };
  const isSeen = (element: Element) =>
    element.checkVisibility({ opacityProperty: true, visibilityProperty: true });

  /** Whether letters lie outside of what clips them, or of the nearest box with an edge that one sees. */
  function isOutside(text: HTMLElement) {
    const range = document.createRange();
    range.selectNodeContents(text);
    const { left, right } = range.getBoundingClientRect();
    const { top, bottom } = text.getBoundingClientRect();
    let isInBox = false;
    for (let around = text.parentElement; around; around = around.parentElement) {
      const style = getComputedStyle(around);
      if (/auto|scroll/.test(style.overflowX + style.overflowY)) return false;
      const hasEdge = style.borderTopWidth !== '0px' || !/^rgba.*, 0\)$/.test(style.backgroundColor);
      if (style.overflowX === 'visible' && (isInBox || !hasEdge)) continue;
      isInBox = true;
      const box = around.getBoundingClientRect();
      // Nothing of it shows: it waits to be moved in.
      if (left >= box.right || right <= box.left || top >= box.bottom || bottom <= box.top) return false;
      if (left < box.left - 1 || right > box.right + 1 || top < box.top - 1 || bottom > box.bottom + 1)
        return true;
    }
    return left < -1 || right > innerWidth + 1;
  }

  for (const element of document.querySelectorAll<HTMLElement>('body *')) {
    const style = getComputedStyle(element);
    const hasLetters = [...element.childNodes].some(node => node.nodeType === 3 && node.textContent!.trim());
    if (!hasLetters || style.display === 'inline' || !isSeen(element)) continue;
    const missingLines =
      (element.scrollHeight - element.clientHeight) / parseFloat(style.lineHeight || style.fontSize);
    if (element.scrollWidth > element.clientWidth + 1 || missingLines > 0.5) report(element, 'is cut off');
    else if (isOutside(element)) report(element, 'runs out of its box');
  }

  const controls =
    '[role=button], [role=link], [role=radio], [role=checkbox], [role=switch], [role=tab], a, button, input';
  for (const control of document.querySelectorAll<HTMLElement>(`[data-testid=gallery] :is(${controls})`)) {
    const isInText = getComputedStyle(control).display === 'inline';
    if (isInText || !isSeen(control) || control.closest('[aria-hidden=true]')) continue;
    // The finger may also hit what a small control reaches out with, or the box around a field.
    const box = (control.matches('input') ? control.parentElement! : control).getBoundingClientRect();
    const around = getComputedStyle(control, '::before');
    const width = Math.max(box.width, parseFloat(around.width) || 0);
    const height = Math.max(box.height, parseFloat(around.height) || 0);
    if (width < 43.5 || height < 43.5)
      report(control, `is only ${Math.round(width)} by ${Math.round(height)}`);
    const name =
      control.getAttribute('aria-label') || control.textContent || control.getAttribute('placeholder');
    if (!name?.trim()) report(control, 'has no name');
  }
  for (const dialog of document.querySelectorAll('[role=dialog]')) {
    const title = document.getElementById(dialog.getAttribute('aria-labelledby') ?? '');
    if (!dialog.getAttribute('aria-label') && !title?.textContent)
      report(dialog, 'is a dialog without a name');
  }
  return faults;
}
