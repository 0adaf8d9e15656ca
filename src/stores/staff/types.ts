/** By `permissionKey`: 1 is granted, "x" was granted and is withdrawn. The servers may send the 1 as a text. */
export type PermissionMap = Record<string, number | string>;

export interface StaffPermission {
  id: number;
  permission_name: string;
}

export interface StaffPermissionGroup {
  children?: StaffPermission[] | null;
}

/** What is entered about a member of staff. */
export interface StaffFields {
  username: string;
  /** 1 男, 2 女; 0 is not chosen. */
  sex: number;
  birthday: string;
  mobile: string;
  position: string;
  hired_date: string;
  description: string;
}

/** A row of the list. */
export interface StaffSubAccount extends Pick<StaffFields, 'username' | 'mobile' | 'position'> {
  id: number;
  /** Of the person; a change of status names this one. */
  user_id: number;
  /** 1 正常, 2 禁用. */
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
