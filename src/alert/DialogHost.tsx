import { OverlayHost } from 'kovan-component/overlay';
import { rootStore } from 'kovan-state/rootStore';
import { AlertDialogView } from './AlertDialogView';
import { MountedOverlay } from './MountedOverlay';
import { alertNames } from './names';
import { overlays } from './overlays';

/** The one place where what lies above the screens is mounted. */
export function DialogHost() {
  return (
    <>
      {alertNames.map((name, index) => (
        <AlertDialogView key={name} store={rootStore[name]} rank={index + 1} />
      ))}
      {Object.entries(overlays).map(([name, entry]) => (
        <MountedOverlay key={name} {...entry} />
      ))}
      <OverlayHost />
    </>
  );
}
