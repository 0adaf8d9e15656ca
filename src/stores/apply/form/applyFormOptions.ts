/** Options in the application form. Each is stored as its 1-based index. */
export const months = '一月 二月 三月 四月 五月 六月 七月 八月 九月 十月 十一月 十二月'.split(' ');
export const cooperateTypes = ['场地租赁', '合作分成', '自主经营'];

export const managerTypes = [
  { id: 1, name: '个体老板' },
  { id: 2, name: '股东' },
  { id: 3, name: '馆长' },
];

/** Options in the application form that are stored as text, not as an index. */
export const principalRoleDesc = managerTypes.map(({ name }) => name);
export const otherBookingStyle = ['电话', '第三方订场平台', '自有订场平台', '个人微信', '现场订场'];
export const leaseTypeDesc = ['可续租', '不可续租', '续租未定'];
