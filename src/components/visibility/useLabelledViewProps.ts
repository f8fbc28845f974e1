import { createContext, use } from 'react';

/** Whether a component is inside a control, which screen readers read as a whole. */
export const InsideControl = createContext(false);

/**
 * Props for a view with a label. Outside of a control, screen readers focus the view itself. Inside of a control its label
 * becomes part of the control's label: Android leaves out views that can be focused, and views that it has collapsed.
 */
export const useLabelledViewProps = () => ({ accessible: !use(InsideControl), collapsable: false });
