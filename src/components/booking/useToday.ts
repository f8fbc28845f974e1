import { convertToGST } from '@/base/helpers/marketTime';
import { usePeriodicValue } from '@/base/navigation/usePeriodicValue';
import { serverNow } from '@/server/network/clock';

const MINUTE_MS = 60_000;

/** The date that it is in the market, as "YYYY-MM-DD", also when a page stays open until the next day. */
export const useToday = () => usePeriodicValue(() => convertToGST({ timeString: serverNow() }), MINUTE_MS);
