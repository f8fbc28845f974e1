import type { TextKey } from '@/base/texts/text';
import type { instructionIcons } from '../../components/instructionIcons';

/** The instructions for the driver that the buyer can select. */
export const deliveryInstructions = [
  { id: 'leave-at-door', title: 'Driver.leaveAtDoor' },
  { id: 'dont-ring', title: 'Driver.dontRing' },
  { id: 'call-before', title: 'Driver.callBefore' },
] as const satisfies { id: keyof typeof instructionIcons; title: TextKey }[];

export const MAX_NOTE_LENGTH = 120;
