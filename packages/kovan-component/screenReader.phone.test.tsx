import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { toastClose, toastFail, toastLoading, toastSuccess } from 'kovan-state/toast';
import { AccessibilityInfo, Text } from 'react-native';
import { ConfirmDialog } from './confirmDialog';
import { DropdownMenu } from './DropdownMenu';
import { ItemInput } from './itemInput';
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

test('a toast reaches the screen reader as text, even if the servers have sent a number', () => {
  render(<ToastHost />);
  act(() => toastSuccess(3 as unknown as string));
  expect(announced()).toContain('3');
});

test("VoiceOver's gesture closes a menu without choosing anything", () => {
  const onPress = jest.fn();
  render(
    <>
      <DropdownMenu menuList={['正常', '停用']} onPress={onPress}>
        <Text>状态</Text>
      </DropdownMenu>
      <OverlayHost />
    </>,
  );
  fireEvent.press(screen.getByText('状态'));
  fireEvent(screen.getByLabelText('请选择'), 'accessibilityEscape');
  expect(screen.queryByLabelText('请选择')).toBeNull();
  expect(onPress).not.toHaveBeenCalled();
});

test('a field is linked to its visible label', () => {
  render(<ItemInput label="售价" defaultValue="1000" />);
  const { id } = screen.getByText('售价').props;
  expect(id).toBeTruthy();
  expect(screen.getByDisplayValue('1000').props['aria-labelledby']).toBe(id);
});
