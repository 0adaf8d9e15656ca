import type { ScreenProps } from '@/components/web/WebScreen';
import { WorkOrderList } from './WorkOrderList';

export default ({ navigation }: ScreenProps) => <WorkOrderList kind="suggestion" navigation={navigation} />;
