import type { ScreenProps } from 'kovan-state/navigator';
import { WorkOrderList } from './WorkOrderList';

export default ({ navigation }: ScreenProps) => <WorkOrderList kind="suggestion" navigation={navigation} />;
