import { failed } from '../error';
import { permissions } from '../permissions';
import { runOrSimulate } from '../simulation/runOrSimulate';
import { simulate } from '../simulation/simulate';
import { samples } from './samples';
import type { Contacts } from './types';

export type * from './types';

interface BrowserPhoneBook {
  select(fields: string[], options: { multiple: boolean }): Promise<{ name?: string[]; tel?: string[] }[]>;
}

/**
 * Opens the contact picker that some mobile browsers have. The user chooses which contacts the page may see.
 */
async function select(book: BrowserPhoneBook) {
  const chosen = await book.select(['name', 'tel'], { multiple: true }).catch((cause) => {
    throw failed('通讯录读取失败', cause);
  });
  return chosen.map(({ name, tel }) => ({
    givenName: name?.[0],
    phoneNumbers: tel?.map((number) => ({ number })),
  }));
}

const question = { title: '读取通讯录', lines: ['浏览器没有通讯录，选择“成功”将使用示例联系人'] };

export const contacts: Contacts = {
  async read() {
    if ((await permissions.check('contact')) !== 'granted') throw failed('未获取通讯录权限');
    const book = (globalThis.navigator as { contacts?: BrowserPhoneBook } | undefined)?.contacts;
    if (book) return runOrSimulate('contacts.read', [], () => select(book));
    return simulate('contacts.read', [], question, {
      succeed: () => samples,
      fail: () => failed('通讯录读取失败'),
    });
  },
  isPartial: () => runOrSimulate('contacts.isPartial', [], () => false),
  chooseMore: () => runOrSimulate('contacts.chooseMore', [], () => {}),
};
