import { firstFailure } from 'kovan-util/validate';
import { type BlockForm, blockRules, fieldsOf, formOf } from './form';

const whole = {
  grounds: [12, 11],
  weeks: [3, 1, 0],
  hour_from: '08:30',
  hour_end: '24',
  date_from: '2024-12-30',
  date_end: '2025-01-02',
};

it.each<[Partial<BlockForm>, string | undefined]>([
  [{}, '请选择”片场“'],
  [{ mobile: '139 1' }, '请确认“手机号”填写是否正确'],
  [{ weeks: [0] }, '请选择“片场”'],
  [{ grounds: [1] }, '请选择“星期”'],
  [{ grounds: [1], weeks: [0] }, '请选择“时段”'],
  [{ ...whole, date_from: '' }, '请选择“开始日期”'],
  [{ ...whole, date_end: '' }, '请选择“结束日期”'],
  [{ ...whole, date_end: '2024-12-29' }, '“开始日期”不能大于结束日期'],
  [{ ...whole, date_end: whole.date_from, mobile: '139 1001 0001' }, undefined],
])('validates the form %j', (form, message) => {
  expect(firstFailure({ ...formOf(), ...form }, blockRules)?.message).toBe(message);
});

it('sends lists in the order of selection, the phone number as digits, and dates with midnight as time', () => {
  expect(fieldsOf({ ...formOf(), ...whole, mobile: '139 1001 0001' })).toEqual({
    customer: '',
    mobile: '13910010001',
    remark: '',
    is_exclude: 0,
    grounds: '12,11',
    weeks: '3,1,0',
    block_clock_start: 8,
    block_clock_start_min: 30,
    block_clock_end: 24,
    block_clock_end_min: 0,
    effect_time_start: '2024-12-30 00:00:00',
    effect_time_end: '2025-01-02 00:00:00',
  });
});
