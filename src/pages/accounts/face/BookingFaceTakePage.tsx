import type { ScreenProps } from 'kovan-state/navigator';
import { FaceCamera } from './FaceTakePage';

export default function BookingFaceTakePage({ navigation }: ScreenProps) {
  return <FaceCamera navigation={navigation} needsNew tip="请尽量找白色背景，确保照片清晰，避免人脸识别" />;
}
