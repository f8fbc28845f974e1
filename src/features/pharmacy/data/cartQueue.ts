import { createQueue } from '@/base/helpers/queue';

/**
 * Runs requests one after the other: each answer contains the whole cart, and an older one must not replace a newer
 * one.
 */
export const runInCartQueue = createQueue();
