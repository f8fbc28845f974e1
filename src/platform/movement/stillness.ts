import { AccessibilityInfo } from 'react-native';

let isWanted = false;
const setWanted = (wanted: boolean) => void (isWanted = wanted);
void AccessibilityInfo.isReduceMotionEnabled().then(setWanted);
AccessibilityInfo.addEventListener('reduceMotionChanged', setWanted);

/** Some want less movement: for them everything is in its place at once. */
export const prefersReducedMotion = () => isWanted;
