import { AccessibilityInfo } from 'react-native';

let isReduced = false;
const setReduced = (isEnabled: boolean) => void (isReduced = isEnabled);
void AccessibilityInfo.isReduceMotionEnabled().then(setReduced);
AccessibilityInfo.addEventListener('reduceMotionChanged', setReduced);

/** Whether the user prefers reduced motion: then animations end immediately. */
export const prefersReducedMotion = () => isReduced;
