import { convertToGST } from '@/base/helpers/marketTime';
import { usePeriodicValue } from '@/base/navigation/usePeriodicValue';
import { serverNow } from '@/server/network/clock';

const MINUTE_MS = 60_000;

/** Today's date in the market as "YYYY-MM-DD". It changes at midnight, even if the screen stays open. */
export const useToday = () => usePeriodicValue(() => convertToGST({ timeString: serverNow() }), MINUTE_MS);
