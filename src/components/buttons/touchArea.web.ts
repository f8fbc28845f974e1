const marked = { dataSet: { touch: '' } };

/** The page's own styles (public/index.html) widen what is so marked. */
export const useTouchArea = () => marked;
