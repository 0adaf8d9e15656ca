import { RefreshView, type RefreshViewProps } from 'kovan-component/list/RefreshView';
import { SafeView } from 'kovan-component/SafeView';
import { currentScope } from 'kovan-state/scope';
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { FillingCard } from '@/components/list/ListCard';
import { useReloadOn } from '@/components/screen/useReloadOn';
import { type ManageRecord, savedEvent, workRecordApi } from './workRecords';

interface WorkRecordListProps extends Pick<RefreshViewProps, 'empty'> {
  /** The kind of work; without one, the servers choose. */
  job?: number | string;
  perpage: number;
  renderRow: (record: ManageRecord) => ReactNode;
}

/** A screen with the records of one kind of work. */
export const WorkRecordList = observer(({ job, perpage, empty, renderRow }: WorkRecordListProps) => {
  const question = { stadium_id: currentScope().venue, job_type: job };
  const getRef = useReloadOn(savedEvent);
  return (
    <SafeView>
      <FillingCard>
        <RefreshView<ManageRecord>
          flex
          question={question}
          perpage={perpage}
          api={(page) => workRecordApi.getList({ ...question, page, page_size: perpage })}
          getRef={getRef}
          empty={empty}
          renderItem={({ item }) => renderRow(item)}
        />
      </FillingCard>
    </SafeView>
  );
});
