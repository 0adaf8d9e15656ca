import type { PhoneBookEntry } from './types';

const names =
  '安然 白雪 曹阳 曾志 邓佳 冯涛 高远 韩梅 蒋欣 李娜 刘洋 马超 彭飞 孙悦 王芳 吴迪 杨帆 张三'.split(' ');

/** Sample contacts for browsers without a phone book. */
export const samples: PhoneBookEntry[] = [
  ...names.map((name, index) => ({
    familyName: name[0],
    givenName: name.slice(1),
    phoneNumbers: [{ number: `137 0002 ${1001 + index}` }],
  })),
  { givenName: '3号场球友', phoneNumbers: [{ number: '137-0002-2001' }] },
  { givenName: '物业', phoneNumbers: [{ number: '010-55550199' }] },
  { phoneNumbers: [{ number: '13700028000' }] },
];
