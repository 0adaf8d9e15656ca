import { type ReactNode, useEffect, useState } from 'react';
import { Modal } from 'react-native';

interface OverlayContent {
  view: ReactNode;
  onBack(): void;
}

let show = (_shown?: OverlayContent) => {};

/** Shows a view above the whole app. Simulates the full-screen views that vendors' SDKs open. */
export const showFullScreen = (view: ReactNode, onBack: () => void) => show({ view, onBack });
export const hideFullScreen = () => show();

export function Over() {
  const [shown, setShown] = useState<OverlayContent>();
  useEffect(() => {
    show = setShown;
  }, []);
  return (
    <Modal visible={Boolean(shown)} onRequestClose={shown?.onBack}>
      {shown?.view}
    </Modal>
  );
}
