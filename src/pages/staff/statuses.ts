import type { StaffSubAccount } from '@/stores/staff/types';

export const statuses = [
  { value: 1, label: '正常', dot: '#0BA194', color: 'success' },
  { value: 2, label: '禁用', dot: '#FF7D4D', color: 'danger' },
];

export type StaffStatus = (typeof statuses)[number];

const unset: StaffStatus = { ...statuses[1], value: 0, label: '未设置' };

export const statusOf = ({ member_status }: StaffSubAccount) =>
  statuses.find(({ value }) => value === Number(member_status)) ?? unset;
