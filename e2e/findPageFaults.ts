// These functions run in the page, so they can't use anything outside themselves.

/** The names of all components that React has rendered. */
export function getRenderedComponents() {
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
  // React has two trees. `current` is the one on the page.
  visit(root[Object.keys(root).find(key => key.startsWith('__reactContainer'))!]!.stateNode.current);
  return [...names];
}

/** Scrolls all lists in a dialog to their end. */
export function scrollToEnds() {
  for (const element of document.querySelectorAll('[role=dialog] *'))
    element.scrollTop = element.scrollHeight;
}

/** Finds the controls of a dialog that are below a phone's own bar of this height at the bottom of the screen. */
export function findControlsUnderBar(height: number) {
  const edge = innerHeight - height;
  const controls = [...document.querySelectorAll('[role=dialog] :is([role=button], [role=radio], input)')];
  return controls
    .filter(control => {
      const { top, bottom } = control.getBoundingClientRect();
      // The backdrop, which closes a sheet, is as high as the window and doesn't count.
      return top > 0 && top < innerHeight && bottom > edge + 1;
    })
    .map(
      control => `"${control.textContent || control.getAttribute('aria-label')}" is below the phone's bar`,
    );
}

/**
 * Finds texts that are cut off or overflow their box, and dialogs without a name. A text in an example with long texts
 * may be cut off with an ellipsis.
 */
export function findPageFaults() {
  const faults: string[] = [];
  const addFault = (element: Element, fault: string) => {
    const specimen = element.closest('[data-testid^="specimen "]')?.getAttribute('data-testid') ?? 'page';
    const isShortened = fault === 'is cut off' && specimen.includes('long');
    const name =
      element.textContent || element.getAttribute('aria-label') || element.getAttribute('data-testid');
    if (!isShortened) faults.push(`${specimen}: "${name ?? element.tagName}" ${fault}`);
  };
  const isVisible = (element: Element) =>
    element.checkVisibility({ opacityProperty: true, visibilityProperty: true });

  /** Whether a text overflows the element that clips it, or the nearest box with a visible edge. */
  function isOutside(text: HTMLElement) {
    const range = document.createRange();
    range.selectNodeContents(text);
    const { left, right } = range.getBoundingClientRect();
    const { top, bottom } = text.getBoundingClientRect();
    let isInBox = false;
    for (let ancestor = text.parentElement; ancestor; ancestor = ancestor.parentElement) {
      const style = getComputedStyle(ancestor);
      if (/auto|scroll/.test(style.overflowX + style.overflowY)) return false;
      const hasEdge = style.borderTopWidth !== '0px' || !/^rgba.*, 0\)$/.test(style.backgroundColor);
      if (style.overflowX === 'visible' && (isInBox || !hasEdge)) continue;
      isInBox = true;
      const box = ancestor.getBoundingClientRect();
      // The text is completely outside the box, from where an animation moves it in.
      if (left >= box.right || right <= box.left || top >= box.bottom || bottom <= box.top) return false;
      if (left < box.left - 1 || right > box.right + 1 || top < box.top - 1 || bottom > box.bottom + 1)
        return true;
    }
    return left < -1 || right > innerWidth + 1;
  }

  for (const element of document.querySelectorAll<HTMLElement>('body *')) {
    const style = getComputedStyle(element);
    const hasLetters = [...element.childNodes].some(node => node.nodeType === 3 && node.textContent!.trim());
    if (!hasLetters || style.display === 'inline' || !isVisible(element)) continue;
    const missingLines =
      (element.scrollHeight - element.clientHeight) / parseFloat(style.lineHeight || style.fontSize);
    if (element.scrollWidth > element.clientWidth + 1 || missingLines > 0.5) addFault(element, 'is cut off');
    else if (isOutside(element)) addFault(element, 'overflows its box');
  }

  for (const dialog of document.querySelectorAll('[role=dialog]')) {
    const title = document.getElementById(dialog.getAttribute('aria-labelledby') ?? '');
    if (!dialog.getAttribute('aria-label') && !title?.textContent)
      addFault(dialog, 'is a dialog without a name');
  }
  return faults;
}

/** Finds controls that are too small for a finger, and those whose name doesn't explain them. */
export function findControlFaults() {
  const faults: string[] = [];
  const roles = ['button', 'link', 'radio', 'checkbox', 'switch', 'tab', 'slider'].map(
    role => `[role=${role}]`,
  );
  const controls = `:is(${roles}, a, button, input)`;
  const isVisible = (control: Element) =>
    control.checkVisibility({ opacityProperty: true, visibilityProperty: true }) &&
    !control.closest('[aria-hidden=true]');
  const normalize = (text: string | null) => (text ?? '').replace(/\s+/g, ' ').trim();
  const getName = (control: Element) =>
    normalize(
      control.getAttribute('aria-label') || control.textContent || control.getAttribute('placeholder'),
    );

  /** The size of the area that reacts to a finger. A small control can extend it, unless a box around it clips it. */
  function touchArea(control: HTMLElement) {
    const own = (control.matches('input') ? control.parentElement! : control).getBoundingClientRect();
    const touchStyle = getComputedStyle(control, '::before');
    const extraWidth = Math.max(0, ((parseFloat(touchStyle.width) || 0) - own.width) / 2);
    const extraHeight = Math.max(0, ((parseFloat(touchStyle.height) || 0) - own.height) / 2);
    let [left, right] = [own.left - extraWidth, own.right + extraWidth];
    let [top, bottom] = [own.top - extraHeight, own.bottom + extraHeight];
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

  /** The part of the body that contains an element: the page or a window, even if the window is still opening. */
  const getWindow = (element: Element) => element.closest('body > *');

  /** Whether the control is in a row with others that are so close that none of them can be wider. */
  const isBesideOthers = (control: Element) =>
    [control.previousElementSibling, control.nextElementSibling].some(next => {
      const distance = next?.matches(controls)
        ? next.getBoundingClientRect().x - control.getBoundingClientRect().x
        : Infinity;
      return distance !== 0 && Math.abs(distance) < 44;
    });
  /** The control that reacts to a finger here instead, because its touch area covers this control. */
  function coveredBy(control: Element) {
    const box = control.getBoundingClientRect();
    for (const share of [0.1, 0.5, 0.9]) {
      const [x, y] = [box.left + box.width * share, box.top + box.height / 2];
      const hit = document.elementFromPoint(x, y)?.closest(controls);
      if (!hit || hit.contains(control) || control.contains(hit)) continue;
      // A window covers the controls behind it.
      if (getWindow(hit) !== getWindow(control)) continue;
      const { left, right, top, bottom } = hit.getBoundingClientRect();
      // The other control itself is here, not only its touch area: it is rendered over the page, like a bar.
      if (x < left || x > right || y < top || y > bottom) return hit;
    }
    return undefined;
  }

  function getTextsIn(box: Element, except?: Element) {
    const texts = document.createTreeWalker(box, NodeFilter.SHOW_TEXT);
    const result: string[] = [];
    while (texts.nextNode())
      if (!except?.contains(texts.currentNode)) result.push(normalize(texts.currentNode.textContent));
    // A number, such as a quantity, doesn't tell what the control belongs to.
    return result.filter(text => text.length > 3);
  }
  /** The texts next to a control, from the nearest box around it that contains any. */
  function getTextsBeside(control: Element) {
    let box = control.parentElement!;
    while (box.parentElement && !getTextsIn(box, control).length) box = box.parentElement;
    return getTextsIn(box, control);
  }
  /** Whether two controls with the same name belong to different things, and neither name tells to which. */
  function areAmbiguous(first: Element, second: Element) {
    const texts = getTextsBeside(first);
    return (
      getTextsIn(first).length < 2 &&
      getWindow(first) === getWindow(second) &&
      texts.join() !== getTextsBeside(second).join() &&
      !texts.some(text => getName(first).includes(text))
    );
  }

  /** In the gallery, which only shows components, a control belongs to nothing outside its example. */
  const gallery = document.querySelector('[data-testid=gallery]');
  const controlsByName = new Map<string, Element>();
  for (const control of (gallery ?? document).querySelectorAll<HTMLElement>(controls)) {
    if (!isVisible(control)) continue;
    const name = getName(control);
    const addFault = (fault: string) => faults.push(`"${name || control.outerHTML.slice(0, 200)}" ${fault}`);
    if (!name) addFault('has no name');
    // A link in a sentence is as high as its line.
    if (getComputedStyle(control).display !== 'inline') {
      const [width, height] = touchArea(control);
      if (width < (isBesideOthers(control) ? 24 : 44) || height < 44)
        addFault(`is only ${width} by ${height}`);
      const coveringControl = coveredBy(control);
      if (coveringControl) addFault(`is below the touch area of "${getName(coveringControl)}"`);
    }
    if (gallery || !control.matches('[role=button], [role=link], a, button')) continue;
    if (/^(Change|More|Remove|Select|(View|Show) (all|details|more))$/.test(name))
      addFault('doesn’t tell what it belongs to');
    const previous = controlsByName.get(name);
    if (previous && areAmbiguous(previous, control)) addFault('belongs to several things');
    controlsByName.set(name, control);
  }
  return faults;
}
