import { LoadingOrError } from 'kovan-component/states';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { useRequest } from 'kovan-state/useRequest';
import { requireRecord } from 'kovan-util/apiResult';
import { Failure } from 'kovan-util/failure';
import { CardPage } from '@/components/form/FormPage';
import { WorkRecordCard } from './WorkRecordCard';
import { workRecordApi } from './workRecords';

const read = (id: number) =>
  id > 0 ? requireRecord(workRecordApi.getRecord(id), '记录不存在') : Promise.reject(new Failure('参数异常'));

export default function WorkRecordPage(screen: ScreenProps<'ManageRecordDetail'>) {
  const id = Number(getParam(screen, 'id'));
  const { data, failure, reload } = useRequest(() => read(id), [id]);
  return (
    <CardPage>
      {data ? <WorkRecordCard record={data} /> : <LoadingOrError failure={failure} onRetry={reload} />}
    </CardPage>
  );
}
