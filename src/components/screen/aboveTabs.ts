import { createContext } from 'react';

/** Whether a screen stands above the tab bar, which keeps the phone's lower edge free. */
export const AboveTabs = createContext(false);
