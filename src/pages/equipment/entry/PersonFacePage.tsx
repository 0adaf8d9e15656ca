import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { toasts } from 'kovan-state/toast';
import { quietly } from 'kovan-util/failure';
import { Take } from '@/components/camera/Take';
import { useLeaveQuestion } from '@/components/screen/useLeaveQuestion';

export interface FaceParams {
  /** The present picture, if there is one. */
  face_url: string;
  /** Gets the object path of the new one. */
  updateFaceUrl: (path: string) => unknown;
}

/** Takes the face by which the door knows a person. */
export default function PersonFacePage(screen: ScreenProps<'StadiumEntryAuthorizationFacePage'>) {
  const { navigation } = screen;
  const { face_url = '', updateFaceUrl } = getParams(screen);
  // Nobody leaves without a question while it goes up.
  const leave = useLeaveQuestion(navigation, () => Boolean(toasts.loading?.isBlocking));

  async function save(picture: string) {
    // Each time it is sent, a picture gets a little worse.
    if (picture === face_url) return leave();
    const path = await quietly(rootStore.file.resize(picture, { message: '正在处理中' }));
    if (!path) return;
    updateFaceUrl?.(path);
    leave();
  }

  return <Take navigation={navigation} picture={face_url} onSave={save} />;
}
