import { useSelector } from 'react-redux';
import { configValue } from '@/base/helpers/appConfig';
import { useSupportNumber } from '@/components/headers/useSupportNumber';
import { appConfigSelector } from '@/server/configuration/appConfig';

/** Whom to call about care at home. */
export const useCareNumber = () =>
  useSupportNumber(configValue(useSelector(appConfigSelector), 'homecare-support_number'));
