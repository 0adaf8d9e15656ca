import { DialogCenter } from 'kovan-component/dialog';
import { Center } from 'kovan-component/layout';
import { eventBus } from 'kovan-util/eventBus';
import { type ReactNode, useEffect, useState } from 'react';

const name = 'toast_dialog';

interface State {
  visible: boolean;
  component?: ReactNode;
  /** Milliseconds until the toast closes. */
  timeout: number;
}

/**
 * Fields set before the toast is first mounted, when it can't receive events yet. They become its initial
 * state.
 */
let initialState: Partial<State> = {};

/** A toast that shows a component. Opening it again restarts its timeout. */
export default function ToastDialog() {
  const [{ visible, component, timeout }, setState] = useState<State>({
    visible: false,
    timeout: 8000,
    ...initialState,
  });
  const [openCount, setOpenCount] = useState(0);

  useEffect(() => {
    const merge = (fields: Partial<State>) => setState((state) => ({ ...state, ...fields }));
    const cleanups = [
      eventBus.on(name, () => {
        merge({ visible: true });
        setOpenCount((count) => count + 1);
      }),
      eventBus.on(`${name}.close`, () => merge({ visible: false })),
      eventBus.on(`${name}.state`, merge),
    ];
    return () => {
      for (const end of cleanups) end();
    };
  }, []);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a changed `timeout` applies from the next opening
  useEffect(() => {
    if (!visible) return;
    const timer = setTimeout(ToastDialog.hide, timeout);
    return () => clearTimeout(timer);
  }, [visible, openCount]);

  return (
    <DialogCenter
      visible={visible}
      hasOverlay={false}
      hasClose={false}
      onPress={ToastDialog.hide}
      onCancel={ToastDialog.hide}
    >
      <Center width={430} borderRadius={16} color="rgba(0,0,0,0.70)" padding={36}>
        {component}
      </Center>
    </DialogCenter>
  );
}

ToastDialog.show = () => eventBus.emit(name);
ToastDialog.hide = () => eventBus.emit(`${name}.close`);
ToastDialog.setPropsToState = (fields: Partial<State>) => {
  initialState = { ...initialState, ...fields };
  eventBus.emit(`${name}.state`, fields);
};
ToastDialog.setComponent = (component: ReactNode) => ToastDialog.setPropsToState({ component });
