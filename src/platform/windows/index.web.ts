/** In browsers, a new window can open above one that is still closing. */
export const LEAVING_MS = 0;

/** How long to wait for something that another browser window has requested, and will share when it arrives. */
export const OTHER_WINDOWS_MS = 3000;

/**
 * When another window opens above a dialog, the library removes the dialog's `role`, but not its `aria-modal`. This
 * updates both.
 */
export const syncModalAttribute = (element: HTMLElement | null) => {
  if (!element) return;
  const update = () =>
    element.role === 'dialog'
      ? element.setAttribute('aria-modal', 'true')
      : element.removeAttribute('aria-modal');
  update();
  new MutationObserver(update).observe(element, { attributeFilter: ['role'] });
};
