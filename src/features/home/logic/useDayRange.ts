import { useSelector } from 'react-redux';
import { getConfigValueByLang, getDataFromConfig } from '@/base/helpers/appConfig';
import { getCurrentTime } from '@/base/helpers/dayTimes';
import { usePeriodicValue } from '@/base/navigation/usePeriodicValue';
import { appConfigSelector } from '@/server/configuration/appConfig';
import { config_dayTimePhases, parseDayRanges, getRangeDetails } from './dayPhases';

const MINUTE_MS = 60_000;

/** Returns the current part of the day, and updates it while the screen stays open. */
export function useDayRange() {
  const configEntry = getDataFromConfig(useSelector(appConfigSelector), config_dayTimePhases);
  return getRangeDetails(
    usePeriodicValue(getCurrentTime, MINUTE_MS),
    parseDayRanges(getConfigValueByLang(configEntry)),
  );
}
