import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { toastClose, toastFail, toastLoading } from 'kovan-state/toast';
import { AccessibilityInfo, Text } from 'react-native';
import { ConfirmDialog } from './confirmDialog';
import { OverlayHost } from './overlay';
import { ToastHost } from './ToastHost';

const announced = () =>
  jest.mocked(AccessibilityInfo.announceForAccessibilityWithOptions).mock.calls.map(([text]) => text);

beforeEach(() => jest.clearAllMocks());

test('a screen reader says what a dialog asks and what has failed, but not that something loads', () => {
  const App = ({ isOpen }: { isOpen: boolean }) => (
    <>
      <ConfirmDialog visible={isOpen} title="取消订单" contentText="确定取消？" />
      <OverlayHost />
      <ToastHost />
    </>
  );
  render(<App isOpen={false} />);
  screen.rerender(<App isOpen />);
  act(() => toastLoading());
  act(() => toastFail('取消失败'));
  act(toastClose);
  expect(announced()).toEqual(['取消订单，确定取消？', '取消失败']);
});
