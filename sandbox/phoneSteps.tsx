import { act, configure, render, screen, userEvent, waitFor } from '@testing-library/react-native';
import { setTransport } from 'kovan-util/api';
import { StyleSheet } from 'react-native';
import type { ReactTestInstance, ReactTestRendererJSON } from 'react-test-renderer';
import { App } from '@/app/App';
import { PageBoundary } from '@/components/screen/PageBoundary';
import { createSandbox } from '.';
import { socketOf } from './messaging/socket';
import { settled, withTexts } from './testing';

configure({ asyncUtilTimeout: 15_000 });

const user = userEvent.setup();

type Drawn = ReactTestRendererJSON | string;

/** A phone ends the app over a text that stands outside of a text component. */
export function strayTexts(drawn: Drawn | Drawn[] | null): string[] {
  return [drawn ?? []].flat().flatMap((one) => {
    if (typeof one === 'string') return [one];
    const children = one.children ?? [];
    return strayTexts(one.type === 'Text' ? children.filter((child) => typeof child !== 'string') : children);
  });
}

/** Every view that is in sight: not those that lie beneath another screen, or are hidden. */
function inSight(drawn: Drawn | Drawn[] | null): ReactTestRendererJSON[] {
  return [drawn ?? []].flat().flatMap((one) => {
    if (typeof one === 'string' || one.props.importantForAccessibility === 'no-hide-descendants') return [];
    if (StyleSheet.flatten(one.props.style)?.display === 'none') return [];
    return [one, ...inSight(one.children)];
  });
}

const isWord = (one: unknown) => typeof one === 'string' && /[\p{L}\p{N}]/u.test(one);

/** Which views have something to show: a page and a film always, a text only with a word, which an icon is not. */
const shows: Record<string, (view: ReactTestInstance) => boolean> = {
  RNCWebView: () => true,
  ViewManagerAdapter_ExpoVideo: () => true,
  TextInput: ({ props }) => isWord(props.placeholder),
  Text: ({ children }) => children.some(isWord),
};

/** Whether the screen on top draws nothing under its header. */
export function isEmpty(): boolean {
  const top = screen.UNSAFE_getAllByType(PageBoundary).at(-1)!;
  return !top.findAll((one) => typeof one.type === 'string' && Boolean(shows[one.type]?.(one))).length;
}

const saysBusy = ({ props }: ReactTestRendererJSON) =>
  props['aria-busy'] || props.accessibilityState?.busy || props.accessibilityRole === 'progressbar';

/** What the native half tells of a view once it shows. */
const news: Record<string, string> = {
  Image: 'onLoad',
  RNCWebView: 'onLoadingFinish',
  ViewManagerAdapter_ExpoCamera: 'onCameraReady',
};

/** Answers whether nothing loads any more, after so many milliseconds, or as many looks as a busy machine needs. */
export async function hasLoaded(patience: number) {
  const end = Date.now() + patience;
  for (let looks = 0; looks < 100 || Date.now() < end; looks++) {
    await act(settled);
    const views = inSight(screen.toJSON());
    if (!views.some(saysBusy)) return true;
    await act(async () => {
      for (const { type, props } of views)
        props[news[type]!]?.({ nativeEvent: { url: '', source: {} }, persist() {} });
    });
  }
  return false;
}

/** Waits, as a person does, until nothing loads any more. What lies on top comes last. */
async function found(find: () => ReactTestInstance[]) {
  await waitFor(find);
  await act(settled);
  expect(strayTexts(screen.toJSON())).toEqual([]);
  return find().at(-1)!;
}

type Name = string | RegExp;

export const text = (name: Name) => found(() => screen.getAllByText(name));
export const control = (role: 'button' | 'checkbox' | 'radio', name: Name) =>
  found(() => screen.getAllByRole(role, { name }));
export const input = (name: Name) => found(() => screen.getAllByPlaceholderText(name));
export const labelled = (name: Name) => found(() => screen.getAllByLabelText(name));
export const press = async (one: Promise<ReactTestInstance>) => user.press(await one);

export async function fill(one: Promise<ReactTestInstance>, value: string) {
  await user.clear(await one);
  await user.type(await one, value);
}

/** Starts the app, with a sandbox of its own behind it. */
export function start() {
  const sandbox = createSandbox();
  setTransport(withTexts(sandbox.fetch));
  Object.assign(globalThis, { WebSocket: socketOf(sandbox.world) });
  render(<App />);
  return sandbox;
}

export async function signIn(mobile: string) {
  await fill(input(/手机号/), mobile);
  await fill(input('请输入验证码'), '123456');
  await press(text('已阅读并同意'));
  await press(control('button', '登录'));
}
