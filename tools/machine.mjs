// What this machine, or the container in it, has to give.
import { availableParallelism, totalmem } from 'node:os';

const GB = 2 ** 30;

export const memory = Math.min(totalmem(), process.constrainedMemory() || Infinity) / GB;

/** How many can work at the same time that take so many GB each. Something is left for the machine itself. */
export const workersOf = each =>
  Math.max(1, Math.min(availableParallelism(), Math.floor((memory - 2) / each)));
