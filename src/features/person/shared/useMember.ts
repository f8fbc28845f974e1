import { useState } from 'react';
import { useSelector } from 'react-redux';
import { familyMemberById } from '@/base/store/patient';

/**
 * Somebody of the account by their id. Whoever leaves it while the page is open stays on the page: what is ordered for one
 * never goes to another, and the service says why it refuses.
 */
export function useMember(id?: string) {
  const found = useSelector(familyMemberById(id));
  const [last, keep] = useState(found);
  if (found && found !== last) keep(found);
  return found ?? (last?.id === id ? last : undefined);
}
