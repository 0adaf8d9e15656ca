import type { PermissionMap, StaffPermission, StaffPermissionGroup } from './types';

export type Catalogue = (StaffPermission | StaffPermissionGroup)[];

export const permissionKey = (id: number) => `perm_${id}`;

/** The catalogue comes in groups (the venue's own, then an AI venue's) or as a flat list, which is one group. */
export function groupsOf(catalogue?: Catalogue | null): StaffPermission[][] {
  if (!Array.isArray(catalogue)) return [];
  const isGrouped = catalogue.some((entry) => 'children' in entry);
  if (!isGrouped) return [catalogue.filter((entry) => 'permission_name' in entry)];
  return (catalogue as StaffPermissionGroup[]).map(({ children }) => children ?? []);
}

/** A map as it was loaded, with every grant as the number 1. */
export const readPermissions = (perms?: PermissionMap | null): PermissionMap =>
  Object.fromEntries(Object.entries(perms ?? {}).map(([key, value]) => [key, value === '1' ? 1 : value]));
