import { useEffect } from 'react';
import { errorToast } from '@/server/network/toasts';
import { useOptionalQuery } from '@/server/network/useOptionalQuery';
import { readPackages, type PackageSource } from '../logic/readPackages';

/**
 * Reads health packages for a row. The list is empty until they are loaded, and without a source. Only the packages of
 * a clinic show an error message if they can't be read.
 */
export function usePackages(source: PackageSource | null) {
  const { data, error } = useOptionalQuery(source, readPackages);
  const isClinicListMissing = !!source?.facilityId && !!error && !data;
  useEffect(() => {
    if (isClinicListMissing) errorToast(error);
  }, [isClinicListMissing]);
  return data ?? [];
}
