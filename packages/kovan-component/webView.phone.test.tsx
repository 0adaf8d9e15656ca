import { act, render, screen, userEvent } from '@testing-library/react-native';
import { Platform } from 'react-native';
import { WebView } from './webView';

test.each([
  ['the connection failed', 'onLoadingError', { code: -2, description: 'net::ERR_INTERNET_DISCONNECTED' }],
  ['the server returned an error', 'onHttpError', { statusCode: 502, description: 'Bad Gateway' }],
  [
    'the phone has ended its process',
    Platform.OS === 'ios' ? 'onContentProcessDidTerminate' : 'onRenderProcessGone',
    { didCrash: false },
  ],
])('a web page shows an error if %s, and loads again on 重试', async (_, event, more) => {
  const onLoadEnd = jest.fn();
  render(<WebView url="http://site.test/agreement.html" onLoadEnd={onLoadEnd} />);
  const page = () => screen.UNSAFE_queryByProps({ messagingEnabled: true });
  const nativeEvent = { url: '', domain: '', ...more };
  await act(async () => page()!.props[event]({ nativeEvent, persist() {}, isDefaultPrevented: () => false }));
  expect(onLoadEnd).toHaveBeenCalled();
  expect(page()).toBeNull();
  await userEvent.setup().press(screen.getByText('重试'));
  expect(page()).not.toBeNull();
});

test('a web page isn’t told the phone’s location', () => {
  render(<WebView url="http://site.test/agreement.html" />);
  expect(screen.UNSAFE_getByProps({ messagingEnabled: true }).props.geolocationEnabled).toBe(false);
});
