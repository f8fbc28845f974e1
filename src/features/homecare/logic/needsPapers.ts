import { consentAvailableOrNot, RxAvailableOrNot } from '@/base/helpers/homecareNeeds';
import type { HomecareItem } from '../data/services';

/** Whether a service needs a prescription or a signed form. */
export const needsPapers = (item: HomecareItem) => RxAvailableOrNot(item) || consentAvailableOrNot(item);
