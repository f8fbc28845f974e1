import { useSelector } from 'react-redux';
import { configValue } from '@/base/helpers/appConfig';
import { useSupportNumber } from '@/components/headers/useSupportNumber';
import { appConfigSelector } from '@/server/configuration/appConfig';

/** The phone number of the support for care at home. */
export const useCareSupportNumber = () =>
  useSupportNumber(configValue(useSelector(appConfigSelector), 'homecare-support_number'));
