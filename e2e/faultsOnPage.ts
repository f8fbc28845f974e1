// These run inside the page, so each can use nothing from outside itself.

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

/** Scrolls everything in a dialog to its end. */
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
      // The ground beside a sheet, which closes it, is as high as the window and doesn't count.
      return top > 0 && top < innerHeight && bottom > edge + 1;
    })
    .map(
      control => `"${control.textContent || control.getAttribute('aria-label')}" lies under the phone's bar`,
    );
}

/**
 * Texts that are cut off or run out of the box around them, and dialogs without a name. Where a specimen shows a long
 * text, that may end in dots.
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
      // The text lies wholly outside the box, where it waits to be moved in.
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

  for (const dialog of document.querySelectorAll('[role=dialog]')) {
    const title = document.getElementById(dialog.getAttribute('aria-labelledby') ?? '');
    if (!dialog.getAttribute('aria-label') && !title?.textContent)
      report(dialog, 'is a dialog without a name');
  }
  return faults;
}

/** Controls that a finger misses, and those whose name doesn't say what they are there for. */
export function faultsOfControls() {
  const faults: string[] = [];
  const roles = ['button', 'link', 'radio', 'checkbox', 'switch', 'tab', 'slider'].map(
    role => `[role=${role}]`,
  );
  const controls = `:is(${roles}, a, button, input)`;
  const isThere = (control: Element) =>
    control.checkVisibility({ opacityProperty: true, visibilityProperty: true }) &&
    !control.closest('[aria-hidden=true]');
  const plain = (text: string | null) => (text ?? '').replace(/\s+/g, ' ').trim();
  const nameOf = (control: Element) =>
    plain(control.getAttribute('aria-label') || control.textContent || control.getAttribute('placeholder'));

  /** The room that a finger hits: a small control reaches out, as far as the boxes around it let it. */
  function touchArea(control: HTMLElement) {
    const own = (control.matches('input') ? control.parentElement! : control).getBoundingClientRect();
    const around = getComputedStyle(control, '::before');
    const beside = Math.max(0, ((parseFloat(around.width) || 0) - own.width) / 2);
    const above = Math.max(0, ((parseFloat(around.height) || 0) - own.height) / 2);
    let [left, right] = [own.left - beside, own.right + beside];
    let [top, bottom] = [own.top - above, own.bottom + above];
    for (let box = control.parentElement; box && box !== document.body; box = box.parentElement) {
      const { overflowX, overflowY } = getComputedStyle(box);
      const edge = box.getBoundingClientRect();
      // A box only cuts a control off at its edge if the control lies inside and the box doesn't scroll.
      if (overflowX === 'hidden' && own.left >= edge.left && own.right <= edge.right)
        [left, right] = [Math.max(left, edge.left), Math.min(right, edge.right)];
      if (overflowY === 'hidden' && own.top >= edge.top && own.bottom <= edge.bottom)
        [top, bottom] = [Math.max(top, edge.top), Math.min(bottom, edge.bottom)];
    }
    return [Math.round(right - left), Math.round(bottom - top)] as const;
  }

  /** Whether it shares a row with others that lie so close that none of them can be wider. */
  const isBesideOthers = (control: Element) =>
    [control.previousElementSibling, control.nextElementSibling].some(next => {
      const distance = next?.matches(controls)
        ? next.getBoundingClientRect().x - control.getBoundingClientRect().x
        : Infinity;
      return distance !== 0 && Math.abs(distance) < 44;
    });
  /** The control that a finger presses instead: its touch area reaches over this one. */
  function coveredBy(control: Element) {
    const own = control.getBoundingClientRect();
    for (const share of [0.1, 0.5, 0.9]) {
      const [x, y] = [own.left + own.width * share, own.top + own.height / 2];
      const hit = document.elementFromPoint(x, y)?.closest(controls);
      if (!hit || hit.contains(control) || control.contains(hit)) continue;
      // Nobody presses what lies behind a window. While one opens it has no role yet.
      if (hit.closest('[aria-modal]') !== control.closest('[aria-modal]')) continue;
      const { left, right, top, bottom } = hit.getBoundingClientRect();
      // What itself lies there is drawn over the page, as a bar is.
      if (x < left || x > right || y < top || y > bottom) return hit;
    }
    return undefined;
  }

  function wordsIn(box: Element, except?: Element) {
    const texts = document.createTreeWalker(box, NodeFilter.SHOW_TEXT);
    const words: string[] = [];
    while (texts.nextNode())
      if (!except?.contains(texts.currentNode)) words.push(plain(texts.currentNode.textContent));
    // A number, such as a quantity, doesn't say what something belongs to.
    return words.filter(text => text.length > 3);
  }
  /** The words beside a control, from the nearest box around it that has any. */
  function wordsBeside(control: Element) {
    let box = control.parentElement!;
    while (box.parentElement && !wordsIn(box, control).length) box = box.parentElement;
    return wordsIn(box, control);
  }
  /** Whether two controls with one name belong to different things, and neither says to which. */
  function areMixedUp(one: Element, other: Element) {
    const words = wordsBeside(one);
    return (
      wordsIn(one).length < 2 &&
      one.closest('[aria-modal]') === other.closest('[aria-modal]') &&
      words.join() !== wordsBeside(other).join() &&
      !words.some(text => nameOf(one).includes(text))
    );
  }

  /** In the gallery, which only shows components, a control belongs to nothing outside its specimen. */
  const gallery = document.querySelector('[data-testid=gallery]');
  const named = new Map<string, Element>();
  for (const control of (gallery ?? document).querySelectorAll<HTMLElement>(controls)) {
    if (!isThere(control)) continue;
    const name = nameOf(control);
    const report = (fault: string) => faults.push(`"${name || control.outerHTML.slice(0, 200)}" ${fault}`);
    if (!name) report('has no name');
    // A link within a sentence is as high as its line.
    if (getComputedStyle(control).display !== 'inline') {
      const [width, height] = touchArea(control);
      if (width < (isBesideOthers(control) ? 24 : 44) || height < 44) report(`is only ${width} by ${height}`);
      const other = coveredBy(control);
      if (other) report(`lies under the touch area of "${nameOf(other)}"`);
    }
    if (gallery || !control.matches('[role=button], [role=link], a, button')) continue;
    if (/^(Change|More|Remove|Select|(View|Show) (all|details|more))$/.test(name)) report('says not of what');
    const former = named.get(name);
    if (former && areMixedUp(former, control)) report('is there for several things');
    named.set(name, control);
  }
  return faults;
}
