import table from './pinyin.data.json';

const pairs = (text: string) => new Map(text.split(' ').map((pair) => pair.split(':') as [string, string]));

/** Initials of characters that are pronounced differently when used as a surname. */
const surnames = pairs(
  '曾:Z 单:S 解:X 仇:Q 区:O 查:Z 乐:Y 翟:Z 覃:Q 种:C 召:S 折:S 秘:B 繁:P 尉:W 沈:S 长:C',
);

/** Initials of words in which a character is pronounced differently than on its own. */
const words = pairs(
  '重庆:CQ 厦门:XM 长沙:CS 长春:CC 长江:CJ 长安:CA 蚌埠:BB 乐山:LS 尉迟:YC 万俟:MQ 秘书:MS 银行:YH 音乐:YY 会计:KJ ' +
    '馆长:GZ 店长:DZ 队长:DZ 会长:HZ 校长:XZ 部长:BZ 班长:BZ 组长:ZZ 家长:JZ 局长:JZ 院长:YZ 行长:HZ',
);

/**
 * Returns the pinyin initials of a name: "ZS" for 张三. Other characters are kept, in upper case. Importing
 * this module loads a table of 12 KB.
 */
export function initialsOf(name: string): string {
  let initials = '';
  for (let at = 0; at < name.length; at++) {
    const letter = name[at]!;
    const word = words.get(name.slice(at, at + 2));
    const surname = at === 0 ? surnames.get(letter) : undefined;
    initials += word ?? surname ?? table.initials[letter.charCodeAt(0) - table.first] ?? letter;
    if (word) at++;
  }
  return initials.toUpperCase();
}
