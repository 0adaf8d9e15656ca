export interface Player {
  id: number;
  username: string;
  mobile: string;
  /** The name that the venue has given the player. Only its members have one. */
  vip_name: string;
}

/** Players who book all the time, at every venue that has orders. */
export const players: Player[] = [
  ['周杰', '13910010001', '周先生'],
  ['吴敏', '13910010002', ''],
  ['郑晓东', '13910010003', '郑老师'],
  ['孙丽', '13910010004', ''],
  ['钱多多', '13910010005', '钱总'],
  ['赵一鸣', '13910010006', ''],
].map(([username, mobile, vip_name], index) => ({ id: 8001 + index, username, mobile, vip_name }) as Player);
