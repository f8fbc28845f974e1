import { useOnReturn } from '@/base/navigation/useOnReturn';
import { useRead } from '@/server/network/useRead';
import { isAtHome, readBought } from './readBought';

/** What was bought of our clinics for somebody of the family, and whether all of it is done at home. */
export function useBought(userId: string | null) {
  const read = useRead(userId, readBought);
  useOnReturn(read.readAgain);
  return { ...read, isAllAtHome: !!read.data?.length && read.data.every(isAtHome) };
}
