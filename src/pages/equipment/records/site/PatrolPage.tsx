import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { CardPage } from '@/components/form/FormPage';
import { WorkRecordCard } from '../work/WorkRecordCard';
import type { ManageRecord } from '../work/workRecords';

export default function PatrolPage(screen: ScreenProps<{ item: ManageRecord }>) {
  const item = getParam(screen, 'item');
  return <CardPage>{item && <WorkRecordCard record={item} />}</CardPage>;
}
