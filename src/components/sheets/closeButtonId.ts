import { createContext } from 'react';
import { CommonAutomationIds } from '../automation/commonIds';

/** The automation id of the close buttons of all sheets. A screen can set another id for its own sheets. */
export const CloseButtonId = createContext(CommonAutomationIds.COMMON_CTAS.CLOSE_BUTTON);
