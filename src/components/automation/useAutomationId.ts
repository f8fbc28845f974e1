import { use } from 'react';
import { isOwnText } from '@/base/texts/text';
import { IsMasked } from '@/platform/analytics/isMasked';
import { removeSpace, renderAutomationIDs } from './ids';

const byLabel = (label?: string | null, id?: string) => renderAutomationIDs(id ?? removeSpace(label));
const byOwnWords: typeof byLabel = (label, id) => byLabel(isOwnText(label) ? label : '', id);

/**
 * Marks a label with itself for test tools, unless it is given an identifier. Recordings mask what tells of a person,
 * but no identifiers: in a `SensitiveView` only the application's own words become some.
 */
export const useAutomationId = () => (use(IsMasked) ? byOwnWords : byLabel);
