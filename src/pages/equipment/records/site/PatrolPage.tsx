import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { CardPage } from '@/components/form/FormPage';
import { WorkRecordCard } from '../work/WorkRecordCard';

export default function PatrolPage(screen: ScreenProps<'ManageLocatePatrolDetail'>) {
  const item = getParam(screen, 'item');
  return <CardPage>{item && <WorkRecordCard record={item} />}</CardPage>;
}
