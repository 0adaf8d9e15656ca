import { OverlayHost } from 'kovan-component/overlay';
import { rootStore } from 'kovan-state/rootStore';
import { AlertDialogView } from './AlertDialogView';
import { alertNames } from './names';

/** The one place where what lies above the screens is mounted. */
export default function DialogHost() {
  return (
    <>
      {alertNames.map((name, index) => (
        <AlertDialogView key={name} store={rootStore[name]} rank={index + 1} />
      ))}
      <OverlayHost />
    </>
  );
}
