import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { toasts } from 'kovan-state/toast';
import { ignoreFailure } from 'kovan-util/failure';
import { Take } from '@/components/camera/Take';
import { useLeaveQuestion } from '@/components/screen/useLeaveQuestion';

export interface FaceParams {
  /** URL of the current photo, or '' if there is none. */
  face_url: string;
  /** Receives the storage path of the new photo. */
  updateFaceUrl: (path: string) => unknown;
}

/** Takes the photo that the door uses to recognise a person's face. */
export default function PersonFacePage(screen: ScreenProps<'StadiumEntryAuthorizationFacePage'>) {
  const { navigation } = screen;
  const { face_url = '', updateFaceUrl } = getParams(screen);
  // Asks before leaving while the photo is uploading.
  const leave = useLeaveQuestion(navigation, () => Boolean(toasts.loading?.isBlocking));

  async function save(picture: string) {
    // Don't upload an unchanged photo again, because each upload compresses it further.
    if (picture === face_url) return leave();
    const path = await ignoreFailure(rootStore.file.resize(picture, { message: '正在处理中' }));
    if (!path) return;
    updateFaceUrl?.(path);
    leave();
  }

  return <Take navigation={navigation} picture={face_url} onSave={save} />;
}
