import { useSelector } from 'react-redux';
import { getConfigValueByLang, getDataFromConfig } from '@/base/helpers/appConfig';
import { getCurrentTime } from '@/base/helpers/dayTimes';
import { usePeriodicValue } from '@/base/navigation/usePeriodicValue';
import { appConfigSelector } from '@/server/configuration/appConfig';
import { config_dayTimePhases, dayRanges, getRangeDetails } from './dayPhases';

const MINUTE_MS = 60_000;

/** The part of the day that it is, also when a page stays open until the next one. */
export function useDayRange() {
  const ranges = getDataFromConfig(useSelector(appConfigSelector), config_dayTimePhases);
  return getRangeDetails(
    usePeriodicValue(getCurrentTime, MINUTE_MS),
    dayRanges(getConfigValueByLang(ranges)),
  );
}
