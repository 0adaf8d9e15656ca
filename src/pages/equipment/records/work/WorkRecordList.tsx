import { RefreshView, type RefreshViewProps } from 'kovan-component/list/RefreshView';
import { SafeView } from 'kovan-component/SafeView';
import { currentScope } from 'kovan-state/scope';
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { FullHeightCard } from '@/components/list/ListCard';
import { useReloadOn } from '@/components/screen/useReloadOn';
import { type ManageRecord, savedEvent, workRecordApi } from './workRecords';

interface WorkRecordListProps extends Pick<RefreshViewProps, 'empty'> {
  /** Type of work: a key of `jobNames`. If omitted, the servers choose the type. */
  jobType?: number | string;
  perpage: number;
  renderRow: (record: ManageRecord) => ReactNode;
}

/** A screen with the records of one type of work. */
export const WorkRecordList = observer(({ jobType, perpage, empty, renderRow }: WorkRecordListProps) => {
  const query = { stadium_id: currentScope().venue, job_type: jobType };
  const getRef = useReloadOn(savedEvent);
  return (
    <SafeView>
      <FullHeightCard>
        <RefreshView<ManageRecord>
          flex
          queryKey={query}
          perpage={perpage}
          api={(page) => workRecordApi.getList({ ...query, page, page_size: perpage })}
          getRef={getRef}
          empty={empty}
          renderItem={({ item }) => renderRow(item)}
        />
      </FullHeightCard>
    </SafeView>
  );
});
