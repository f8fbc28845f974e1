import { useAutomaticRefetch } from './useAutomaticRefetch';
import { useQuery } from './useQuery';

/**
 * Like `useQuery`, for a section that is hidden while it has no data, so that it can't offer a retry button. It loads
 * its data again by itself.
 */
export function useOptionalQuery<Input, Answer>(...params: Parameters<typeof useQuery<Input, Answer>>) {
  const query = useQuery(...params);
  useAutomaticRefetch(query);
  return query;
}
