type Show = (icon: unknown, message: string, boldMessage?: string) => void;

const noop = () => {};
const overlays = { showToast: noop as Show, setDeeplinkLoader: noop as (isShown: boolean) => void };

/** The root navigation registers its overlays here. Until then, the functions below do nothing. */
export const registerOverlays = (registered: Partial<typeof overlays>) =>
  void Object.assign(overlays, registered);

/** Shows a short message near the bottom of the screen, for code outside components. The icon may be "". */
export const showToast: Show = (...message) => overlays.showToast(...message);

/** Shows or hides the loading indicator while a link opens its screen. */
export const setDeeplinkLoader = (isShown: boolean) => overlays.setDeeplinkLoader(isShown);
