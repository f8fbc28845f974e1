// The processors and the memory of this machine, or of the container.
import { availableParallelism, totalmem } from 'node:os';

const GB = 2 ** 30;

export const memory = Math.min(totalmem(), process.constrainedMemory() || Infinity) / GB;

/** How many workers can run at the same time if each needs this many GB. Some memory stays free for the system. */
export const workersOf = memoryPerWorker =>
  Math.max(1, Math.min(availableParallelism(), Math.floor((memory - 2) / memoryPerWorker)));
