/** Whether the user prefers reduced motion: then animations end immediately. */
export const prefersReducedMotion = () => matchMedia('(prefers-reduced-motion: reduce)').matches;
