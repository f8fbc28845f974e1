const touchProps = { dataSet: { touch: '' } };

/** The styles of the page (public/index.html) enlarge the touch area of elements with this attribute. */
export const useTouchArea = () => touchProps;
