import type { ScreenProps } from 'kovan-state/navigator';
import { PublishPage } from './PublishPage';
import { announcement } from './venueTexts';

export default ({ navigation }: ScreenProps) => (
  <PublishPage navigation={navigation} venueText={announcement} />
);
