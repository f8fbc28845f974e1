import type { TextKey } from '@/base/texts/text';
import type { instructionIcons } from '../../components/instructionIcons';

/** What drivers can be told by a touch. */
export const instructions = [
  { id: 'leave-at-door', title: 'Driver.leaveAtDoor' },
  { id: 'dont-ring', title: 'Driver.dontRing' },
  { id: 'call-before', title: 'Driver.callBefore' },
] as const satisfies { id: keyof typeof instructionIcons; title: TextKey }[];

export const LONGEST_NOTE = 120;
