import { useState } from 'react';
import { useSelector } from 'react-redux';
import { familyMemberById } from '@/base/store/patient';

/**
 * Returns a member of the account by id. A member who leaves the account while the page is open stays on the page: an
 * order for one patient must never go to another, and the server explains why it refuses.
 */
export function useMember(id?: string) {
  const member = useSelector(familyMemberById(id));
  const [lastMember, setLastMember] = useState(member);
  if (member && member !== lastMember) setLastMember(member);
  return member ?? (lastMember?.id === id ? lastMember : undefined);
}
