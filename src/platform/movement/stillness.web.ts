/** Some want less movement: for them everything is in its place at once. */
export const prefersReducedMotion = () => matchMedia('(prefers-reduced-motion: reduce)').matches;
