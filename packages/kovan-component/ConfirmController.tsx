import { useEffect, useState } from 'react';
import { ConfirmDialog, type ConfirmDialogProps } from './confirmDialog';

type Dialog = ConfirmDialogProps & { namespace?: string };

const controllers = new Map<string, (props: ConfirmDialogProps) => void>();
const defaultNamespace = 'confirm';

/**
 * Opens the `ConfirmController` with this namespace. If there are several, the one that was mounted first is
 * used.
 */
export function openDialog(props: Dialog, namespace = defaultNamespace) {
  controllers.get(props.namespace ?? namespace)?.({ ...props, visible: true });
}

export const closeDialog = (namespace = defaultNamespace) => controllers.get(namespace)?.({ visible: false });

/** A confirm dialog that `openDialog` can open from anywhere, by its `namespace`. */
export function ConfirmController(props: Dialog) {
  const { namespace } = props;
  const [dialogProps, setDialogProps] = useState<ConfirmDialogProps>(props);
  useEffect(() => setDialogProps(props), [props]);
  useEffect(() => {
    if (!namespace || controllers.has(namespace)) return;
    controllers.set(namespace, (more) => setDialogProps((before) => ({ ...before, ...more })));
    return () => void controllers.delete(namespace);
  }, [namespace]);
  return <ConfirmDialog {...dialogProps} />;
}

ConfirmController.open = openDialog;
ConfirmController.close = closeDialog;
