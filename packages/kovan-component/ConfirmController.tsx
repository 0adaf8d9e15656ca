import { useEffect, useState } from 'react';
import { ConfirmDialog, type ConfirmDialogProps } from './confirmDialog';

type Dialog = ConfirmDialogProps & { namespace?: string };

const controllers = new Map<string, (props: ConfirmDialogProps) => void>();
const usual = 'confirm';

/** Shows the confirm dialog that was mounted first under that name. */
export function openDialog(props: Dialog, namespace = usual) {
  controllers.get(props.namespace ?? namespace)?.({ ...props, visible: true });
}

export const closeDialog = (namespace = usual) => controllers.get(namespace)?.({ visible: false });

/** One confirm dialog that anybody can open by its name. */
export function ConfirmController(props: Dialog) {
  const { namespace } = props;
  const [shown, setShown] = useState<ConfirmDialogProps>(props);
  useEffect(() => setShown(props), [props]);
  useEffect(() => {
    if (!namespace || controllers.has(namespace)) return;
    controllers.set(namespace, (more) => setShown((before) => ({ ...before, ...more })));
    return () => void controllers.delete(namespace);
  }, [namespace]);
  return <ConfirmDialog {...shown} />;
}

ConfirmController.open = openDialog;
ConfirmController.close = closeDialog;
