import type { PhoneBookEntry } from 'kovan-platform/contacts';
import { resetPlatform, simulation } from 'kovan-platform/testing';
import { permissionHelper } from 'kovan-state/permissionHelper';
import { when } from 'mobx';
import { type ChoiceProps, PhoneBook } from './PhoneBook';
import { filter_contact } from './records';

beforeEach(resetPlatform);

const entry = (
  familyName: string | null,
  givenName: string | null,
  ...numbers: string[]
): PhoneBookEntry => ({ familyName, givenName, phoneNumbers: numbers.map((number) => ({ number })) });

test.each([
  ['张', '三', '张三', 'Z'],
  ['张三', '张三', '张三', 'Z'],
  ['丽', '丽', '丽丽', 'L'],
  [null, '张三张三', '张三', 'Z'],
  [null, '张三丰张三', '张三丰张三', 'Z'],
  [null, null, '用户8000', 'Y'],
  ['', '3号场', '3号场', '#'],
  ['', 'amy', 'amy', 'A'],
])('the family name %s and the given name %s become %s, listed under %s', async (family, given, name, fw) =>
  expect(await filter_contact([entry(family, given, '13800138000')])).toMatchObject([{ name, fw }]),
);

test('keeps each mainland mobile number once', async () => {
  const entries = [
    entry('张', '三', '138-0013-8000', '+86 139 0013 9000', '+1 415 555 2671', '010-55550100', '13700000001'),
    entry('李', '四', '13800138000', '13700000002', '13700000003'),
    { givenName: '无号码' },
  ];
  expect((await filter_contact(entries, ['13700000003'])).map(({ name, mobile }) => name + mobile)).toEqual([
    '张三13800138000',
    '张三13700000001',
    '李四13700000002',
  ]);
});

const [zhang, li, wang] = ['13700000001', '13700000002', '13700000003'];
const threeContacts = [entry('张', '三', zhang), entry('李', '四', li), entry('王', '五', wang)];

async function openBook(props: ChoiceProps = {}) {
  simulation.answer('contacts.read', 'succeed', threeContacts);
  const book = new PhoneBook();
  book.setProps(props);
  await book.read();
  return book;
}

const tickedNumbers = (book: PhoneBook) => book.getCheckedContacts().map(({ mobile }) => mobile);

test.each([
  ['', 'LWZ'],
  ['ZS', 'Z'],
  ['zs', ''],
  ['四', 'L'],
  ['0003', 'W'],
])('a search for "%s" shows the sections %s', async (text, letters) => {
  const book = await openBook();
  book.search(text);
  expect(book.contacts_for_section.map(({ header }) => header).join('')).toBe(letters);
});

test('全选 ticks what the search shows, 不选 clears the hidden ticks too', async () => {
  const book = await openBook();
  book.tap(zhang);
  book.search('李');
  book.onSelectAll();
  expect(tickedNumbers(book)).toEqual([zhang, li]);
  book.onUnCheck();
  expect(tickedNumbers(book)).toEqual([]);
});

test('a disabled number is never returned, even if it was ticked before', async () => {
  const book = await openBook({ disableChecks: [li] });
  book.tap(li);
  book.onSelectAll();
  expect(tickedNumbers(book)).toEqual([wang, zhang]);
  book.setProps({ disableChecks: [wang] });
  expect(tickedNumbers(book)).toEqual([zhang]);
});

test('if only one contact can be chosen, a new choice replaces the previous one', async () => {
  const onPress = jest.fn();
  const book = await openBook({ multi: false, onPress });
  book.tap(zhang);
  book.tap(li);
  expect(tickedNumbers(book)).toEqual([li]);
  expect(onPress.mock.calls).toEqual([[zhang], [li]]);
});

test('reads no contacts before the permission is granted, and reads them afterwards', async () => {
  simulation.answer('permissions.check', 'succeed', 'undetermined');
  simulation.answer('contacts.read', 'succeed', threeContacts);
  const book = new PhoneBook();
  const close = book.open();
  await when(() => Boolean(book.failure));
  expect(simulation.callsOf('contacts.read')).toEqual([]);
  simulation.answer('permissions.check', 'succeed', 'granted');
  await permissionHelper.contact.request();
  await when(() => book.contacts?.length === 3);
  expect(book.failure).toBeUndefined();
  close();
});
