import { SafeView } from 'kovan-component/SafeView';
import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';
import { CardPage, Group } from '@/components/form/FormPage';
import { EntryRow } from '@/components/list/EntryRow';
import { NotAIVenueTip } from '@/components/robot/NotAIVenueTip';

/** What the staff leave behind at the unattended venue. */
export default observer(function SiteHomePage() {
  if (!rootStore.stadium.is_ai)
    return (
      <SafeView>
        <NotAIVenueTip showIcon />
      </SafeView>
    );
  return (
    <CardPage>
      <Group>
        <EntryRow label="清洁" entry={{ to: 'ManageLocateClean' }} />
        <EntryRow label="巡馆" entry={{ to: 'ManageLocatePatrol' }} />
        <EntryRow label="维修" entry={{ to: 'ManageLocateRepair' }} />
      </Group>
    </CardPage>
  );
});
