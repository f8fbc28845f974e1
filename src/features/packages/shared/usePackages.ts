import { useEffect } from 'react';
import { errorToast } from '@/server/network/toasts';
import { useOptionalQuery } from '@/server/network/useOptionalQuery';
import { readPackages, type PackageSource } from '../logic/readPackages';

/** Health packages for a row; none while they are being read, or without a source. Only those of a clinic are missed. */
export function usePackages(source: PackageSource | null) {
  const { data = [], error } = useOptionalQuery(source, readPackages);
  const isMissed = !!source?.facilityId && !!error;
  useEffect(() => {
    if (isMissed) errorToast(error);
  }, [isMissed]);
  return data;
}
