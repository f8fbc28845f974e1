type Show = (icon: unknown, message: string, boldMessage?: string) => void;

const nothing = () => {};
const slots = { showToast: nothing as Show, setDeeplinkLoader: nothing as (isShown: boolean) => void };

/** Called by the root navigation with what it shows over all screens. Until then the functions below do nothing. */
export const fillOverlays = (filled: Partial<typeof slots>) => void Object.assign(slots, filled);

/** A short message near the bottom of the screen, for code outside screens. The icon may be "". */
export const showToast: Show = (...message) => slots.showToast(...message);

/** The busy indicator that stands while a link finds its screen. */
export const setDeeplinkLoader = (isShown: boolean) => slots.setDeeplinkLoader(isShown);
