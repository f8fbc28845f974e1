import { createQueue } from '@/base/helpers/queue';

/** One after the other: each answer is the whole cart, and an older one must not undo a newer. */
export const inTurn = createQueue();
