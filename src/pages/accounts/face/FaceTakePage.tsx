import { SafeView } from 'kovan-component/SafeView';
import { Loading } from 'kovan-component/states';
import type { Navigator, ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { trackScreen } from 'kovan-state/scope';
import { toastSuccess, toasts } from 'kovan-state/toast';
import { ignoreFailure } from 'kovan-util/failure';
import { ifUnchanged } from 'kovan-util/ifUnchanged';
import { when } from 'mobx';
import { useLayoutEffect, useState } from 'react';
import { Take } from '@/components/camera/Take';
import { FloatingBackButton } from '@/components/screen/FloatingBackButton';
import { useLeaveQuestion } from '@/components/screen/useLeaveQuestion';

/**
 * The photo that the user saved last. If they leave during an upload and take another photo, the earlier one
 * must not replace it.
 */
let latestPhoto = '';

/**
 * Saves the photo. Each step reports its own failure. If one fails, the photo stays on the screen, so that it
 * can be saved again.
 */
async function save(picture: string) {
  const { face, file, nav, user } = rootStore;
  const isHere = trackScreen();
  latestPhoto = picture;
  const path = await ifUnchanged(() => latestPhoto, file.resize(picture));
  await user.updateFace(path);
  ignoreFailure(face.setCache());
  if (isHere()) nav.navigate('UserProfile');
}

interface FaceCameraProps {
  navigation: Navigator;
  needsNew?: boolean;
  tip?: string;
  onSaved?: () => unknown;
}

/**
 * Returns the local URL of the user's saved face photo, or '' if there is none. Returns `undefined` while the
 * photo is still being copied to the device, for example right after a save.
 */
function useCurrentPhoto() {
  const [present, setPresent] = useState<string>();
  useLayoutEffect(() => {
    const { face } = rootStore;
    return when(
      () => !face.isCopying,
      () => setPresent(face.present),
      // Give up after 5 seconds: on a bad network, taking a new photo is faster.
      { timeout: 5000, onError: () => setPresent('') },
    );
  }, []);
  return present;
}

/** Takes the signed-in user's face photo. Shows the current one first. */
export function FaceCamera({ onSaved, ...camera }: FaceCameraProps) {
  const present = useCurrentPhoto();
  // While the photo is uploading, the user can leave after confirming. While it is then saved to their
  // account, they can't leave.
  useLeaveQuestion(camera.navigation, () => Boolean(toasts.loading?.isBlocking));
  if (present === undefined)
    return (
      <SafeView>
        <Loading />
        <FloatingBackButton navigation={camera.navigation} />
      </SafeView>
    );
  return (
    <Take {...camera} picture={present} onSave={(picture) => ignoreFailure(save(picture).then(onSaved))} />
  );
}

export default function FaceTakePage({ navigation }: ScreenProps) {
  return <FaceCamera navigation={navigation} onSaved={() => toastSuccess('保存成功')} />;
}
