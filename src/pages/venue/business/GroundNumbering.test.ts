import { GroundNumbering } from './GroundNumbering';

const of = (...numbers: number[]) =>
  new GroundNumbering(numbers.map((number) => ({ id: number, name: `${number}号片场` })));
const numbers = (list: GroundNumbering) => list.plain.map(({ name }) => Number.parseInt(name, 10));

test('a deleted ground is replaced at the end, by a number that nobody has or was offered', () => {
  const list = of(1, 3, 6);
  expect(list.takeNumber()).toBe(7);
  list.replace(list.groundList[1], list.takeNumber());
  expect(numbers(list)).toEqual([1, 6, 8]);
  expect(list.plain[2]).toEqual({ index: 8, name: '8号片场', sort: 8, sn: 8 });
  list.groundList[0].name = '9号片场';
  expect(list.takeNumber()).toBe(10);
});

test('nothing moves beyond the ends', () => {
  const list = of(1, 2, 3);
  list.move(0, -1);
  list.move(2, 1);
  expect(list.isChanged).toBe(false);
  list.move(0, 1);
  list.move(2, -1);
  expect(numbers(list)).toEqual([2, 3, 1]);
});

test.each([
  ['', '“场地名称”不能为空'],
  ['1号片场', '“名称”不能重复'],
  ['1号片场 ', undefined],
])('the name "%s" beside 1号片场: %s', (name, fault) => {
  const list = of(1, 2);
  list.groundList[1].name = name;
  expect(list.fault).toBe(fault);
});
