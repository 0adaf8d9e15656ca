/**
 * Permissions of a person or a role. The function `permissionKey` returns the keys. 1 means granted; "x"
 * tells the servers to withdraw the permission. The servers may send the 1 as a string.
 */
export type PermissionMap = Record<string, number | string>;

export interface StaffPermission {
  id: number;
  permission_name: string;
}

export interface StaffPermissionGroup {
  children?: StaffPermission[] | null;
}

/** Fields of the form for a member of staff. */
export interface StaffFields {
  username: string;
  /** 1 男 (male), 2 女 (female), 0 not chosen. */
  sex: number;
  birthday: string;
  mobile: string;
  position: string;
  hired_date: string;
  description: string;
}

/** A row in the list of sub-accounts. */
export interface StaffSubAccount extends Pick<StaffFields, 'username' | 'mobile' | 'position'> {
  id: number;
  /** Id of the person. To change the status, send this instead of `id`. */
  user_id: number;
  /** 1 正常 (active), 2 禁用 (disabled). */
  member_status: number | string;
}

export interface StaffRecord extends Partial<Omit<StaffFields, 'sex'>> {
  id?: number;
  sex?: number | string;
  perms?: PermissionMap | null;
}

export interface StaffRole {
  id: number;
  role_name: string;
  perms?: PermissionMap | null;
}
