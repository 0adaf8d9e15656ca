import { SafeView } from 'kovan-component/SafeView';
import { Loading } from 'kovan-component/states';
import type { Navigator, ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { stillHere } from 'kovan-state/scope';
import { toastSuccess, toasts } from 'kovan-state/toast';
import { quietly } from 'kovan-util/failure';
import { whileAsked } from 'kovan-util/question';
import { when } from 'mobx';
import { useLayoutEffect, useState } from 'react';
import { Take } from '@/components/camera/Take';
import { BackOver } from '@/components/screen/BackOver';
import { useLeaveQuestion } from '@/components/screen/useLeaveQuestion';

/** Whoever was led away while one went up may have taken another since, which it doesn't replace. */
let latest = '';

/** Each step tells its own failure. The photo then stays on the screen, to be saved again. */
async function save(picture: string) {
  const { face, file, nav, user } = rootStore;
  const isHere = stillHere();
  latest = picture;
  const path = await whileAsked(() => latest, file.resize(picture));
  await user.updateFace(path);
  quietly(face.setCache());
  if (isHere()) nav.navigate('UserProfile');
}

interface FaceCameraProps {
  navigation: Navigator;
  needsNew?: boolean;
  tip?: string;
  onSaved?: () => unknown;
}

/** The present photo, empty where there is none. Right after a save it is still on its way. */
function usePresent() {
  const [present, setPresent] = useState<string>();
  useLayoutEffect(() => {
    const { face } = rootStore;
    return when(
      () => !face.isCopying,
      () => setPresent(face.present),
      // On a bad line a new one is taken sooner.
      { timeout: 5000, onError: () => setPresent('') },
    );
  }, []);
  return present;
}

/** Takes the photo of who is signed in, and shows the present one first. */
export function FaceCamera({ onSaved, ...camera }: FaceCameraProps) {
  const present = usePresent();
  // Nobody leaves while it is being saved; while it still goes up it asks.
  useLeaveQuestion(camera.navigation, () => Boolean(toasts.loading?.isBlocking));
  if (present === undefined)
    return (
      <SafeView>
        <Loading />
        <BackOver navigation={camera.navigation} />
      </SafeView>
    );
  return <Take {...camera} picture={present} onSave={(picture) => quietly(save(picture).then(onSaved))} />;
}

export default function FaceTakePage({ navigation }: ScreenProps) {
  return <FaceCamera navigation={navigation} onSaved={() => toastSuccess('保存成功')} />;
}
