import type { ScreenProps } from 'kovan-state/navigator';
import { CourseFormView } from './CourseFormView';

export default ({ navigation }: ScreenProps) => <CourseFormView navigation={navigation} />;
