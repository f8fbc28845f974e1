import type { CSSProperties } from 'react';

export const useTouchArea = () => ({});

const layer: CSSProperties = {
  position: 'absolute',
  top: '50%',
  left: '50%',
  width: 'max(100%, 44px)',
  height: 'max(100%, 44px)',
  transform: 'translate(-50%, -50%)',
};

/** Lies under a control's content and takes the touches around a small one. Each control has one, so it is light. */
export const TouchLayer = () => <div style={layer} />;
