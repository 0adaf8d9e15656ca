import { DialogCenter } from 'kovan-component/dialog';
import { Center } from 'kovan-component/layout';
import { eventBus } from 'kovan-util/eventBus';
import { type ReactNode, useEffect, useState } from 'react';

const name = 'toast_dialog';

interface State {
  visible: boolean;
  component?: ReactNode;
  /** Milliseconds. */
  timeout: number;
}

/** What was set before the first opening, when the toast isn't there to hear it yet. */
let given: Partial<State> = {};

/** A toast that shows a view. Every opening starts its time again. */
export default function ToastDialog() {
  const [{ visible, component, timeout }, setState] = useState<State>({
    visible: false,
    timeout: 8000,
    ...given,
  });
  const [opened, setOpened] = useState(0);

  useEffect(() => {
    const merge = (fields: Partial<State>) => setState((state) => ({ ...state, ...fields }));
    const ends = [
      eventBus.on(name, () => {
        merge({ visible: true });
        setOpened((count) => count + 1);
      }),
      eventBus.on(`${name}.close`, () => merge({ visible: false })),
      eventBus.on(`${name}.state`, merge),
    ];
    return () => {
      for (const end of ends) end();
    };
  }, []);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new time-out counts from the next opening on
  useEffect(() => {
    if (!visible) return;
    const timer = setTimeout(ToastDialog.hide, timeout);
    return () => clearTimeout(timer);
  }, [visible, opened]);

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
  given = { ...given, ...fields };
  eventBus.emit(`${name}.state`, fields);
};
ToastDialog.setComponent = (component: ReactNode) => ToastDialog.setPropsToState({ component });
