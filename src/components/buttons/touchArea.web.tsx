import type { CSSProperties } from 'react';

export const useTouchArea = () => ({});

const layer: CSSProperties = { position: 'absolute', inset: 'min(0px, calc(50% - 22px))' };

/** Lies under a control's content and takes the touches around a small one. Each control has one, so it is light. */
export const TouchLayer = () => <div style={layer} />;
