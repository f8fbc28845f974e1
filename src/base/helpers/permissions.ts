import { permissions } from '@/platform/permissions';
import type { Permission } from '@/platform/permissions/types';

/** Asks for all at once; true when every one is granted. */
export const checkMultiplePermissions = async (asked: readonly Permission[]) =>
  (await permissions.request(asked)).every(answer => answer === 'granted');
