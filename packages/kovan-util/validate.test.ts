import { isFloat } from './number';
import { firstFailure, RequestValidator, type Rule, setValidatorToast, validateTypes } from './validate';

test.each([
  ['required', [0], true],
  ['required', [''], false],
  ['required', [[]], false],
  ['mobile', ['138 1234 5678'], true],
  ['telOrMobile', ['0592-2123456'], true],
  ['min', ['12', 12], true],
  ['min', ['11.9', 12], false],
  ['min', ['', 0], false],
  ['same', ['a', 'b'], false],
] as [string, unknown[], boolean][])('the rule %s accepts %j: %s', (name, [value, ...args], valid) => {
  expect(validateTypes[name]?.(value, ...args)).toBe(valid);
});

interface Form {
  name: string;
  fee: string;
  limit: number;
}

const rules: Rule<Form>[] = [
  { field: 'name', test: 'required', message: '请输入姓名' },
  { field: 'fee', test: isFloat, message: '请确认金额' },
  { field: 'fee', test: (fee, { limit }) => Number(fee) <= limit, message: ({ limit }) => `最多${limit}元` },
];

test.each([
  [
    { name: '', fee: 'x', limit: 5 },
    { field: 'name', message: '请输入姓名' },
  ],
  [
    { name: '林', fee: 'x', limit: 5 },
    { field: 'fee', message: '请确认金额' },
  ],
  [
    { name: '林', fee: '6', limit: 5 },
    { field: 'fee', message: '最多5元' },
  ],
  [{ name: '林', fee: '5', limit: 5 }, undefined],
])('the first failure of the form %j is %j', (form, failure) => {
  expect(firstFailure(form, rules)).toEqual(failure);
});

test('RequestValidator shows the first failure, focuses its input, and leaves the form unchanged', () => {
  class Checker extends RequestValidator<Form> {
    protected override rules = rules;
  }
  const show = jest.fn();
  setValidatorToast(show);
  const form = { name: '林', fee: '', limit: 5 };
  const input = { focus: jest.fn() };
  const checker = new Checker();
  checker.setRef('fee')(input);

  expect(checker.setData(form).fails()).toBe(true);
  checker.toast().focusFirst();
  expect(show).toHaveBeenCalledWith('请确认金额', 2);
  expect(input.focus).toHaveBeenCalledTimes(1);

  checker.data.name = '';
  expect(form.name).toBe('林');
  expect(checker.setData({ ...form, fee: '5' }).fails()).toBe(false);
  expect(checker.firstErrorMessage).toBe('');
});
