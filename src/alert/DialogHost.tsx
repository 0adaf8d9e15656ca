import { OverlayHost } from 'kovan-component/overlay';
import { rootStore } from 'kovan-state/rootStore';
import { AlertDialogView } from './AlertDialogView';
import { MountedOverlay } from './MountedOverlay';
import { alertNames } from './names';
import { overlays } from './overlays';

/** Mounts everything that can appear above the screens. Rendered only once. */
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
