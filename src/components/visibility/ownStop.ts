import { createContext, use } from 'react';

/** Whether this stands in a control, which a screen reader reads as one. */
export const InControl = createContext(false);

/**
 * For a view with a label: alone it is a stop of its own, in a control its label is part of that one's name. Android
 * leaves out of the name what is a stop, and a view that it folds away has no label.
 */
export const useOwnStop = () => ({ accessible: !use(InControl), collapsable: false });
