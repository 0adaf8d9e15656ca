import { act, configure, render, screen, userEvent, waitFor } from '@testing-library/react-native';
import { setTransport } from 'kovan-util/api';
import { setClock } from 'kovan-util/clock';
import { DeviceEventEmitter } from 'react-native';
import type { ReactTestInstance, ReactTestRendererJSON } from 'react-test-renderer';
import { createSandbox } from '../../sandbox';
import { socketOf } from '../../sandbox/messaging/socket';
import { settled } from '../../sandbox/testing';
import { App } from './App';

configure({ asyncUtilTimeout: 15_000 });

const user = userEvent.setup();

type Drawn = ReactTestRendererJSON | string;

/** A phone ends the app over a text that stands outside of a text component. */
function strayTexts(drawn: Drawn | Drawn[] | null): string[] {
  return [drawn ?? []].flat().flatMap((one) => {
    if (typeof one === 'string') return [one];
    const children = one.children ?? [];
    return strayTexts(one.type === 'Text' ? children.filter((child) => typeof child !== 'string') : children);
  });
}

/** Waits, as a person does, until nothing loads any more. What lies on top comes last. */
async function found(find: () => ReactTestInstance[]) {
  await waitFor(find);
  await act(settled);
  expect(strayTexts(screen.toJSON())).toEqual([]);
  return find().at(-1)!;
}

type Name = string | RegExp;

const text = (name: Name) => found(() => screen.getAllByText(name));
const control = (role: 'button' | 'checkbox' | 'radio', name: Name) =>
  found(() => screen.getAllByRole(role, { name }));
const input = (name: Name) => found(() => screen.getAllByPlaceholderText(name));
const press = async (one: Promise<ReactTestInstance>) => user.press(await one);

async function fill(one: Promise<ReactTestInstance>, value: string) {
  await user.clear(await one);
  await user.type(await one, value);
}

const pressBackKey = () => act(() => DeviceEventEmitter.emit('hardwareBackPress'));

test('from the first start over a booking to the sign-out', async () => {
  setClock('2026-05-13 12:00');
  const sandbox = createSandbox();
  setTransport(sandbox.fetch);
  Object.assign(globalThis, { WebSocket: socketOf(sandbox.world) });
  render(<App />);
  await text('同意并继续');
  expect(sandbox.sent()).toEqual([]);
  await press(text('同意并继续'));

  await fill(input('请输入手机号码'), '13800000001');
  await fill(input('请输入验证码'), '123456');
  await press(text('已阅读并同意'));
  await press(control('button', '登录'));
  await press(text('飞羽智能羽毛球馆'));

  await press(control('button', '添加订场'));
  await press(control('radio', /^明天/));
  await press(control('button', /^08:00/));
  await press(control('button', /^10:00/));
  await press(control('checkbox', /^1号片场/));
  await fill(
    found(() => screen.getAllByLabelText('订场球友手机')),
    '13910010001',
  );
  await press(text('可选'));
  await press(text('储值卡'));
  await press(control('button', '确定'));
  await press(control('button', '提交'));
  await text('下单成功~');
  const [order] = sandbox.sent('bill/create-by-manager').slice(-1);
  expect(order!.params).toMatchObject({ mobile: '13910010001', card_id: '6001' });

  await press(control('radio', /^明天/));
  await press(control('button', /^08:00 剩余/));
  await control('button', '1号片场 08:00 已订');
  await pressBackKey();

  await press(control('button', /^菜单/));
  await press(control('button', '用户信息'));
  await press(text('退出登录'));
  await press(text('确定'));
  await input('请输入手机号码');
}, 60_000);
