import type { Bought } from './kind';
import { care } from './care';
import { order } from './order';
import { healthPackage, partnerPackage } from './packages';
import { visit } from './visit';

/** One for each kind that the application registers. */
export const allBought: readonly Bought[] = [visit, healthPackage, partnerPackage, order, care];
