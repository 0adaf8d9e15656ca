import { act, screen, waitFor } from '@testing-library/react-native';
import { rootStore } from 'kovan-state/rootStore';
import { toasts } from 'kovan-state/toast';
import { setClock } from 'kovan-util/clock';
import { DeviceEventEmitter, Platform } from 'react-native';
import { control, fill, input, labelled, press, signIn, start, text } from '../../sandbox/phoneSteps';

/** Goes back with Android's back key, or with `button` on an iPhone, which has no such key. */
const goBack = (button: () => ReturnType<typeof control>) =>
  Platform.OS === 'android' ? act(() => DeviceEventEmitter.emit('hardwareBackPress')) : press(button());

test('a manager can start the app for the first time, book a court and sign out', async () => {
  setClock('2026-05-13 12:00');
  const sandbox = start();
  await text('同意并继续');
  expect(sandbox.sent()).toEqual([]);
  await press(text(/^拒绝/));
  // Declining doesn't close the app on an iPhone, and only moves it to the background on Android. The terms
  // have to be there when the manager returns.
  await press(text('同意并继续'));

  await signIn('13800000001');
  await press(text('飞羽智能羽毛球馆'));

  await press(control('button', '添加订场'));
  await press(control('radio', /^明天/));
  await press(control('button', /^08:00/));
  await press(control('button', /^10:00/));
  await press(control('checkbox', /^1号片场/));
  await fill(labelled('订场球友手机'), '13910010001');
  await press(text('可选'));
  await press(text('储值卡'));
  await press(control('button', '确定'));
  await press(control('button', '提交'));
  // The form closes by itself once the order is placed.
  await waitFor(() => expect(screen.queryByLabelText('订场球友手机')).toBeNull());
  const [order] = sandbox.sent('bill/create-by-manager').slice(-1);
  expect(order!.params).toMatchObject({ mobile: '13910010001', card_id: '6001' });

  await press(control('radio', /^明天/));
  await press(control('button', /^08:00 剩余/));
  await control('button', '1号片场 08:00 已订');
  await goBack(() => control('button', '返回'));

  await press(control('button', /^菜单/));
  await press(control('button', /^我的消息/));
  await press(control('button', '返回'));
  await labelled('关闭菜单');
  await goBack(() => labelled('关闭菜单'));
  expect(rootStore.homeTab.isDrawerOpen).toBe(false);
  expect(toasts.text?.text).not.toBe('再按一次退出');

  await press(control('button', /^菜单/));
  await press(control('button', /编辑/));
  await press(text('退出登录'));
  await press(text('确定'));
  await input('请输入手机号码');
}, 60_000);

test.each([
  ['a title that the servers left empty', { title: null }],
  ['a header that fails to render', { rightBtnText: {}, rightBtnCallback() {} }],
])('a page with %s opens, and can be left', async (_, params) => {
  start();
  if (!rootStore.boot.agreed) await press(text('同意并继续'));
  await input('请输入手机号码');
  const errorLog = jest.spyOn(console, 'error').mockReturnValue();
  await act(() => rootStore.nav.navigatePure('Web', { url: 'https://example.com', ...params } as object));
  await press(control('button', '返回'));
  await input('请输入手机号码');
  errorLog.mockRestore();
});
