import type { PressableProps } from 'react-native';

type SpaceBar = (control: PressableProps, press: () => void) => Pick<PressableProps, 'onKeyDown'>;

/** A phone lets the space bar press whatever has the focus by itself. */
export const spaceBar: SpaceBar = () => ({});
