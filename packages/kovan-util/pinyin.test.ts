import { initialsOf } from './pinyin';

test.each([
  ['张三', 'ZS'],
  ['欧阳安', 'OYA'],
  ['重庆李馆长', 'CQLGZ'],
  ['厦门大厦', 'XMDS'],
  ['曾小单', 'ZXD'],
  ['单雄信', 'SXX'],
  ['Amy王 2号🏸', 'AMYW 2H🏸'],
  ['', ''],
])('%s has the initials %s', (name, initials) => expect(initialsOf(name)).toBe(initials));
