import { useRead } from '@/server/network/useRead';
import { readPackages } from '../logic/readPackages';

/** The health packages that an editor has put together under this id; none while they are being read. */
export const usePackages = (sourceId?: string | number) =>
  useRead(sourceId ? String(sourceId) : null, id => readPackages(id)).data ?? [];
