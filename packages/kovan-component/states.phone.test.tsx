import { render, screen } from '@testing-library/react-native';
import { native } from 'kovan-platform/native';
import { Failure } from 'kovan-util/failure';
import { Failed } from './states';

const failureOf = (work: () => unknown) => {
  try {
    work();
  } catch (cause) {
    return Failure.from(cause);
  }
};

test.each([
  ['the connection failed', new Failure('网络异常'), 1],
  ['the app was built without a native module', failureOf(() => native.get('KovanMessaging', '聊天')), 0],
])('a failure shows its reason, and offers a retry only if that could help: %s', (_, failure, tries) => {
  render(<Failed failure={failure} onRetry={() => {}} />);
  screen.getByText(failure!.message);
  expect(screen.queryAllByText('重试')).toHaveLength(tries);
});
