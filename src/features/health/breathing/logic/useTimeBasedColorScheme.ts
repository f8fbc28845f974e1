import { useByTheClock } from '@/base/navigation/useByTheClock';

const MINUTE = 60_000;

/** From eight in the evening until six in the morning a bright screen is no rest. */
export const getColorSchemeByTime = (time: Date) =>
  time.getHours() >= 20 || time.getHours() < 6 ? 'dark' : 'light';

/** As it fits the time of the day, while somebody looks at the screen. */
export const useTimeBasedColorScheme = () => useByTheClock(() => getColorSchemeByTime(new Date()), MINUTE);
