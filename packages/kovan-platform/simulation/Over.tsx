import { type ReactNode, useEffect, useState } from 'react';
import { Modal } from 'react-native';

interface Shown {
  view: ReactNode;
  onBack(): void;
}

let show = (_shown?: Shown) => {};

/** Lays a view over the whole app, in the place of one that a vendor would open. */
export const showOver = (view: ReactNode, onBack: () => void) => show({ view, onBack });
export const clearOver = () => show();

export function Over() {
  const [shown, setShown] = useState<Shown>();
  useEffect(() => {
    show = setShown;
  }, []);
  return (
    <Modal visible={Boolean(shown)} onRequestClose={shown?.onBack}>
      {shown?.view}
    </Modal>
  );
}
