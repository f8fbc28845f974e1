import { use } from 'react';
import { isOwnText } from '@/base/texts/text';
import { IsMasked } from '@/platform/analytics/isMasked';
import { removeSpace, renderAutomationIDs } from './ids';

const forAllTexts = (label?: string | null, id?: string) => renderAutomationIDs(id ?? removeSpace(label));
const forOwnTexts: typeof forAllTexts = (label, id) => forAllTexts(isOwnText(label) ? label : '', id);

/**
 * Returns a function that makes an automation id from a label, unless the component has an id already. Recordings mask
 * personal data, but not automation ids: inside a `SensitiveView` only the app's own texts become ids.
 */
export const useAutomationId = () => (use(IsMasked) ? forOwnTexts : forAllTexts);
