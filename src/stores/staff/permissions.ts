import type { PermissionMap, StaffPermission, StaffPermissionGroup } from './types';

export type Catalogue = (StaffPermission | StaffPermissionGroup)[];

export const permissionKey = (id: number) => `perm_${id}`;

/**
 * Returns the permissions in groups: first those for every venue, then those for AI venues. If the servers
 * send a flat list, returns it as a single group.
 */
export function permissionGroupsOf(catalogue?: Catalogue | null): StaffPermission[][] {
  if (!Array.isArray(catalogue)) return [];
  const isGrouped = catalogue.some((entry) => 'children' in entry);
  if (!isGrouped) return [catalogue.filter((entry) => 'permission_name' in entry)];
  return (catalogue as StaffPermissionGroup[]).map(({ children }) => children ?? []);
}

/**
 * Returns a copy in which granted permissions have the number 1 as their value, because the servers may send
 * the string "1".
 */
export const normalizePermissions = (perms?: PermissionMap | null): PermissionMap =>
  Object.fromEntries(Object.entries(perms ?? {}).map(([key, value]) => [key, value === '1' ? 1 : value]));
