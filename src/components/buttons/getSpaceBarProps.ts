import type { PressableProps } from 'react-native';

type SpaceBar = (control: PressableProps, press: () => void) => Pick<PressableProps, 'onKeyDown'>;

/** On a phone, the space bar already presses the focused control. */
export const getSpaceBarProps: SpaceBar = () => ({});
