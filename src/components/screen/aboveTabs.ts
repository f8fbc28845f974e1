import { createContext } from 'react';

/** Whether a screen is displayed above the tab bar, which already keeps the bottom edge of the phone free. */
export const AboveTabs = createContext(false);
