/** @jest-environment jsdom */
import { act, type ReactNode, useState } from 'react';
import { createRoot } from 'react-dom/client';
import { MainButton } from './ActionButton';
import { BottomBar } from './BottomBar';
import { useCodeField } from './codeField';
import { askNumber } from './dialogInput';
import { ItemInput } from './itemInput';
import { Card } from './layout';
import { OverlayHost } from './overlay';
import { useOnDark } from './palette';
import { FailureBar } from './states';
import { TextButton } from './TextButton';
import { Text } from './text';

(globalThis as any).IS_REACT_ACT_ENVIRONMENT = true;

const page = document.body.appendChild(document.createElement('div'));
const root = createRoot(page);
const draw = (view: ReactNode) => act(async () => root.render(view));
const buttons = () => [...page.querySelectorAll('button')];
const tap = (button: Element) => act(async () => (button as HTMLElement).click());
afterEach(() => draw(null));

const BackgroundLabel = () => <Text>{useOnDark() ? 'dark' : 'light'}</Text>;

test.each([
  ['black', 'white', 'light'],
  ['white', '#2c2c2c', 'dark'],
  ['black', 'brand', 'light'],
  ['black', 'white20', 'dark'],
  ['white', 'transparent', 'light'],
  ['white', undefined, 'light'],
])(
  'inside a card of colour %s, one of colour %s counts as a %s background',
  async (outer, inner, expected) => {
    await draw(
      <Card color={outer}>
        <Card color={inner} onPress={() => {}}>
          <BackgroundLabel />
        </Card>
      </Card>,
    );
    expect(page.textContent).toBe(expected);
  },
);

test.each([
  [{}, 2],
  [{ busy: true }, 0],
  [{ disabled: true }, 0],
  [{ disabled: true, onDisabledPress() {} }, 0],
])('a button with %p calls its handler and the navigation %i times in total', async (state, times) => {
  const handler = jest.fn();
  await draw(
    <MainButton {...state} navigation={{ navigate: handler }} to="Login" onPress={handler}>
      提交
    </MainButton>,
  );
  await tap(buttons()[0]);
  expect(handler).toHaveBeenCalledTimes(times);
});

test('while a field is missing, both the reason and the grey button lead to it', async () => {
  const [send, showMissing] = [jest.fn(), jest.fn()];
  await draw(<BottomBar text="提交" missing="请选择片场" onMissing={showMissing} onPress={send} />);
  for (const button of buttons()) await tap(button);
  expect([showMissing.mock.calls.length, send.mock.calls.length]).toEqual([2, 0]);
});

test('a second tap on 重试 does nothing, even if the page clears the failure at the first one', async () => {
  jest.useFakeTimers();
  const reload = jest.fn();
  function Page() {
    const [text, setText] = useState<string | undefined>('断网');
    const retry = () => {
      reload();
      setText(undefined);
    };
    return <FailureBar text={text} onRetry={retry} />;
  }
  await draw(<Page />);
  for (let taps = 0; taps < 2; taps++) await tap(buttons()[0]);
  expect([page.textContent, reload.mock.calls.length]).toEqual(['正在加载...', 1]);
  await act(() => jest.advanceTimersByTimeAsync(500));
  expect(buttons()).toEqual([]);
  jest.useRealTimers();
});

test('a field whose button requests an SMS code supports autofill, gets the focus, and can be cleared', async () => {
  const Send = () => <TextButton onPress={useCodeField()?.focus}>获取验证码</TextButton>;
  const onChange = jest.fn();
  await draw(<ItemInput defaultValue="12" onChange={onChange} suffix={<Send />} />);
  const input = page.querySelector('input')!;
  expect(input.getAttribute('autocomplete')).toBe('one-time-code');
  await tap(buttons()[0]);
  expect(document.activeElement).toBe(input);
  await tap(page.querySelector('[aria-label=清空]')!);
  expect([input.value, onChange.mock.calls]).toEqual(['', [['']]]);
});

test('cancelling the number dialog resolves to undefined, not to 0', async () => {
  const onAnswer = jest.fn();
  await draw(<OverlayHost />);
  await act(async () => void askNumber('实收金额（元）').then(onAnswer));
  await tap(buttons().find(({ textContent }) => textContent === '取消')!);
  expect(onAnswer.mock.calls).toEqual([[undefined]]);
});
