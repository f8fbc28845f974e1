import { usePeriodicValue } from '@/base/navigation/usePeriodicValue';

const MINUTE = 60_000;

/** Dark from eight in the evening until six in the morning. */
export const getColorSchemeByTime = (time: Date) =>
  time.getHours() >= 20 || time.getHours() < 6 ? 'dark' : 'light';

/** The colours for the time of day. They also change while the screen is open. */
export const useTimeBasedColorScheme = () => usePeriodicValue(() => getColorSchemeByTime(new Date()), MINUTE);
