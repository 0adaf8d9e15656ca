import type { Navigator, ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { stillHere } from 'kovan-state/scope';
import { toastSuccess, toasts } from 'kovan-state/toast';
import { quietly } from 'kovan-util/failure';
import { useState } from 'react';
import { Take } from '@/components/camera/Take';
import { useLeaveQuestion } from '@/components/screen/useLeaveQuestion';

/** Each step tells its own failure. The photo then stays on the screen, to be saved again. */
async function save(picture: string) {
  const { face, file, nav, user } = rootStore;
  const isHere = stillHere();
  const path = await file.resize(picture).finally(() => file.toastClose());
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

/** Takes the photo of who is signed in, and shows the present one first. */
export function FaceCamera({ onSaved, ...camera }: FaceCameraProps) {
  const [present] = useState(() => rootStore.face.present);
  // Nobody leaves while it is being saved.
  useLeaveQuestion(camera.navigation, () => Boolean(toasts.loading));
  return <Take {...camera} picture={present} onSave={(picture) => quietly(save(picture).then(onSaved))} />;
}

export default function FaceTakePage({ navigation }: ScreenProps) {
  return <FaceCamera navigation={navigation} onSaved={() => toastSuccess('保存成功')} />;
}
