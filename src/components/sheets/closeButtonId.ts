import { createContext } from 'react';
import { CommonAutomationIds } from '../automation/commonIds';

/** What test tools know the close buttons of sheets by. A screen can give those of its own sheets another name. */
export const CloseButtonId = createContext(CommonAutomationIds.COMMON_CTAS.CLOSE_BUTTON);
