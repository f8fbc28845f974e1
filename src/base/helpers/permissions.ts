import { permissions } from '@/platform/permissions';
import type { Permission } from '@/platform/permissions/types';

/** Requests several permissions together. True if the user grants all of them. */
export const checkMultiplePermissions = async (requestedPermissions: readonly Permission[]) =>
  (await permissions.request(requestedPermissions)).every(status => status === 'granted');
