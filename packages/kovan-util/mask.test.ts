import { Failure } from './failure';
import { maskSecrets } from './mask';

test.each([
  [
    'a request',
    { path: 'x', params: { sms_code: '1234', code: '9876' } },
    { path: 'x', params: { sms_code: '***', code: '***' } },
  ],
  [
    'a response',
    { code: 200, data: { token: 't', name: '林' } },
    { code: 200, data: { token: '***', name: '林' } },
  ],
  [
    'longer field names',
    { old_mobile_sms_code: '1', confirm_password: 'p', c_token: 't' },
    { old_mobile_sms_code: '***', confirm_password: '***', c_token: '***' },
  ],
  [
    'card and identity numbers, except for their last digits',
    { card_no: '6222 0212 3456 7890', idcard: '35020319900101123X', bank_no: '12' },
    { card_no: '***7890', idcard: '***123X', bank_no: '***' },
  ],
  [
    'labelled values',
    { bank_no: { label: '卡号', value: '62220212345678' } },
    { bank_no: { label: '卡号', value: '***5678' } },
  ],
  ['QR codes that open a door', { user_qr: 'u', qr_code: 'm' }, { user_qr: '***', qr_code: '***' }],
  ['URLs', ['https://a.cn/b?x=1&token=abc&y=2'], ['https://a.cn/b?x=1&token=***&y=2']],
  ['empty fields, which stay empty', { token: '', password: null }, { token: '', password: null }],
])('masks the secrets in %s', (_, value, masked) => {
  const before = JSON.stringify(value);
  expect(maskSecrets<unknown>(value)).toEqual(masked);
  expect(JSON.stringify(value)).toBe(before);
});

test('failures keep their message, and circular references are cut off', () => {
  const record: Record<string, unknown> = { failure: new Failure('网络异常', { code: 504 }) };
  record.self = record;
  expect(maskSecrets(record)).toMatchObject({ failure: { message: '网络异常', code: 504 }, self: '[...]' });
  expect(maskSecrets({ code: '1234' }, true)).toEqual({ code: '***' });
});
