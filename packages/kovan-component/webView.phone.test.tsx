import { act, render, screen, userEvent } from '@testing-library/react-native';
import { WebView } from './webView';

test('a page that the line has broken says so, and loads again on 重试', async () => {
  jest.spyOn(console, 'warn').mockImplementation();
  const onLoadEnd = jest.fn();
  render(<WebView url="http://site.test/agreement.html" onLoadEnd={onLoadEnd} />);
  const page = screen.UNSAFE_getByProps({ messagingEnabled: true });
  const nativeEvent = { url: '', domain: '', code: -2, description: 'net::ERR_INTERNET_DISCONNECTED' };
  await act(async () =>
    page.props.onLoadingError({ nativeEvent, persist() {}, isDefaultPrevented: () => false }),
  );
  expect(onLoadEnd).toHaveBeenCalled();
  await userEvent.setup().press(screen.getByText('重试'));
  expect(screen.queryByText('重试')).toBeNull();
});
