import { createContext } from 'react';

/** Whether recordings mask this part of a screen. */
export const IsMasked = createContext(false);
