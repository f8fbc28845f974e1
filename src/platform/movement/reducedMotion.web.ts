/** Whether the user prefers reduced motion: then animations end at once. */
export const prefersReducedMotion = () => matchMedia('(prefers-reduced-motion: reduce)').matches;
