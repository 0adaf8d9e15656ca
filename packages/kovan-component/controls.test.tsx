/** @jest-environment jsdom */
import { act, type ReactNode, useState } from 'react';
import { createRoot } from 'react-dom/client';
import { MainButton } from './ActionButton';
import { BottomBar } from './BottomBar';
import { useCodeField } from './codeField';
import { useOnDark } from './ground';
import { ItemInput } from './itemInput';
import { Card } from './layout';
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

const Told = () => <Text>{useOnDark() ? 'dark' : 'light'}</Text>;

test.each([
  ['black', 'white', 'light'],
  ['white', '#2c2c2c', 'dark'],
  ['black', 'brand', 'light'],
  ['black', 'white20', 'dark'],
  ['white', 'transparent', 'light'],
  ['white', undefined, 'light'],
])('on %s, in a card of %s, the ground is %s', async (outer, inner, ground) => {
  await draw(
    <Card color={outer}>
      <Card color={inner} onPress={() => {}}>
        <Told />
      </Card>
    </Card>,
  );
  expect(page.textContent).toBe(ground);
});

test.each([
  [{}, 2],
  [{ busy: true }, 0],
  [{ disabled: true }, 0],
  [{ disabled: true, onDisabledPress() {} }, 0],
])('a button with %p acts and navigates %i times', async (state, times) => {
  const acted = jest.fn();
  await draw(
    <MainButton {...state} navigation={{ navigate: acted }} to="Login" onPress={acted}>
      提交
    </MainButton>,
  );
  await tap(buttons()[0]);
  expect(acted).toHaveBeenCalledTimes(times);
});

test('while something is missing, the reason and the grey button both lead to it', async () => {
  const [send, lead] = [jest.fn(), jest.fn()];
  await draw(<BottomBar text="提交" missing="请选择片场" onMissing={lead} onPress={send} />);
  for (const button of buttons()) await tap(button);
  expect([lead.mock.calls.length, send.mock.calls.length]).toEqual([2, 0]);
});

test('the second of two taps on 重试 presses nothing, though the page forgets the failure at the first', async () => {
  jest.useFakeTimers();
  const ask = jest.fn();
  function Page() {
    const [text, setText] = useState<string | undefined>('断网');
    const retry = () => {
      ask();
      setText(undefined);
    };
    return <FailureBar text={text} onRetry={retry} />;
  }
  await draw(<Page />);
  for (let taps = 0; taps < 2; taps++) await tap(buttons()[0]);
  expect([page.textContent, ask.mock.calls.length]).toEqual(['正在加载...', 1]);
  await act(() => jest.advanceTimersByTimeAsync(500));
  expect(buttons()).toEqual([]);
  jest.useRealTimers();
});

test('a button that sends a code makes its row take the code, and the row can be emptied', async () => {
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
