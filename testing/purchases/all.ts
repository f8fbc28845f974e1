import { care } from './care';
import { order } from './order';
import { healthPackage, partnerPackage } from './packages';
import type { PurchaseCase } from './purchaseCase';
import { visit } from './visit';

/** One case for each kind of purchase that the app registers. */
export const purchaseCases: readonly PurchaseCase[] = [visit, healthPackage, partnerPackage, order, care];
