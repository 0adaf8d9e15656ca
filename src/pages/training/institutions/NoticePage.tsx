import type { ScreenProps } from 'kovan-state/navigator';
import { PublishPage } from '@/pages/venue/manage/PublishPage';
import { trainingNotice } from '@/pages/venue/manage/venueTexts';

export default ({ navigation }: ScreenProps) => (
  <PublishPage navigation={navigation} venueText={trainingNotice} />
);
