/** Windows of a page lie over one another as they come. */
export const LEAVING_MS = 0;

/** The library takes the role from a window that lies under another one, but leaves the claim that it covers the page. */
export const followRole = (element: HTMLElement | null) => {
  if (!element) return;
  const follow = () =>
    element.role === 'dialog'
      ? element.setAttribute('aria-modal', 'true')
      : element.removeAttribute('aria-modal');
  follow();
  new MutationObserver(follow).observe(element, { attributeFilter: ['role'] });
};
