import { EditableGrounds } from './EditableGrounds';

const createGrounds = (...numbers: number[]) =>
  new EditableGrounds(numbers.map((number) => ({ id: number, name: `${number}号片场` })));
const numbersOf = (list: EditableGrounds) => list.plainGrounds.map(({ name }) => Number.parseInt(name, 10));

test('a deleted court is replaced by one at the end, with a number that no court has and that was never offered', () => {
  const list = createGrounds(1, 3, 6);
  expect(list.takeNumber()).toBe(7);
  list.replace(list.groundList[1], list.takeNumber());
  expect(numbersOf(list)).toEqual([1, 6, 8]);
  expect(list.plainGrounds[2]).toEqual({ index: 8, name: '8号片场', sort: 8, sn: 8 });
  list.groundList[0].name = '9号片场';
  expect(list.takeNumber()).toBe(10);
});

test('no court moves beyond the ends of the list', () => {
  const list = createGrounds(1, 2, 3);
  list.move(0, -1);
  list.move(2, 1);
  expect(list.isChanged).toBe(false);
  list.move(0, 1);
  list.move(2, -1);
  expect(numbersOf(list)).toEqual([2, 3, 1]);
});

test.each([
  ['', '“场地名称”不能为空'],
  ['1号片场', '“名称”不能重复'],
  ['1号片场 ', undefined],
])('the name "%s" next to 1号片场 gives the error %s', (name, fault) => {
  const list = createGrounds(1, 2);
  list.groundList[1].name = name;
  expect(list.fault).toBe(fault);
});
