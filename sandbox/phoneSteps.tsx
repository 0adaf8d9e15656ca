import { act, configure, render, screen, userEvent, waitFor } from '@testing-library/react-native';
import { setTransport } from 'kovan-util/api';
import { StyleSheet } from 'react-native';
import type { ReactTestInstance, ReactTestRendererJSON } from 'react-test-renderer';
import { App } from '@/app/App';
import { PageBoundary } from '@/components/screen/PageBoundary';
import { createSandbox } from '.';
import { webSocketClass } from './messaging/socket';
import { settled, withNumbersAsText } from './testing';

configure({ asyncUtilTimeout: 15_000 });

const user = userEvent.setup();

type RenderedNode = ReactTestRendererJSON | string;

/** Returns all texts outside of a `Text` component. On a phone, a single one crashes the app. */
export function strayTexts(rendered: RenderedNode | RenderedNode[] | null): string[] {
  return [rendered ?? []].flat().flatMap((one) => {
    if (typeof one === 'string') return [one];
    const children = one.children ?? [];
    return strayTexts(one.type === 'Text' ? children.filter((child) => typeof child !== 'string') : children);
  });
}

/** Returns all visible views, without those that are hidden or below another screen. */
function visibleViews(rendered: RenderedNode | RenderedNode[] | null): ReactTestRendererJSON[] {
  return [rendered ?? []].flat().flatMap((one) => {
    if (typeof one === 'string' || one.props.importantForAccessibility === 'no-hide-descendants') return [];
    if (StyleSheet.flatten(one.props.style)?.display === 'none') return [];
    return [one, ...visibleViews(one.children)];
  });
}

const isWord = (one: unknown) => typeof one === 'string' && /[\p{L}\p{N}]/u.test(one);

/**
 * By type of view: whether it shows any content. Web pages and videos always do. Texts do only if they
 * contain a word, as icons are texts, too.
 */
const showsContent: Record<string, (view: ReactTestInstance) => boolean> = {
  RNCWebView: () => true,
  ViewManagerAdapter_ExpoVideo: () => true,
  TextInput: ({ props }) => isWord(props.placeholder),
  Text: ({ children }) => children.some(isWord),
};

/** Whether the screen on top draws nothing under its header. */
export function isEmpty(): boolean {
  const top = screen.UNSAFE_getAllByType(PageBoundary).at(-1)!;
  return !top.findAll((one) => typeof one.type === 'string' && Boolean(showsContent[one.type]?.(one))).length;
}

const isBusy = ({ props }: ReactTestRendererJSON) =>
  props['aria-busy'] || props.accessibilityState?.busy || props.accessibilityRole === 'progressbar';

/** By type of view: the event that the native side sends once the view is shown. */
const readyEvents: Record<string, string> = {
  Image: 'onLoad',
  RNCWebView: 'onLoadingFinish',
  ViewManagerAdapter_ExpoCamera: 'onCameraReady',
};

/**
 * Resolves to true once nothing is loading any more, or to false after `timeout` milliseconds. Checks at
 * least 100 times, as a busy machine may need that many.
 */
export async function hasLoaded(timeout: number) {
  const end = Date.now() + timeout;
  for (let checks = 0; checks < 100 || Date.now() < end; checks++) {
    await act(settled);
    const views = visibleViews(screen.toJSON());
    if (!views.some(isBusy)) return true;
    await act(async () => {
      for (const { type, props } of views)
        props[readyEvents[type]!]?.({ nativeEvent: { url: '', source: {} }, persist() {} });
    });
  }
  return false;
}

/**
 * Waits until the elements are there and nothing is loading any more. Returns the last one, which is on top.
 */
async function findWhenLoaded(find: () => ReactTestInstance[]) {
  await waitFor(find);
  await act(settled);
  expect(strayTexts(screen.toJSON())).toEqual([]);
  return find().at(-1)!;
}

type Name = string | RegExp;

export const text = (name: Name) => findWhenLoaded(() => screen.getAllByText(name));
export const control = (role: 'button' | 'checkbox' | 'radio', name: Name) =>
  findWhenLoaded(() => screen.getAllByRole(role, { name }));
export const input = (name: Name) => findWhenLoaded(() => screen.getAllByPlaceholderText(name));
export const labelled = (name: Name) => findWhenLoaded(() => screen.getAllByLabelText(name));
export const press = async (one: Promise<ReactTestInstance>) => user.press(await one);

export async function fill(one: Promise<ReactTestInstance>, value: string) {
  await user.clear(await one);
  await user.type(await one, value);
}

/** Starts the app with a new sandbox as its servers. */
export function start() {
  const sandbox = createSandbox();
  setTransport(withNumbersAsText(sandbox.fetch));
  Object.assign(globalThis, { WebSocket: webSocketClass(sandbox.world) });
  render(<App />);
  return sandbox;
}

export async function signIn(mobile: string) {
  await fill(input(/手机号/), mobile);
  await fill(input('请输入验证码'), '123456');
  await press(text('已阅读并同意'));
  await press(control('button', '登录'));
}
