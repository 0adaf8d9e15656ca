import { SafeView } from 'kovan-component/SafeView';
import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';
import { CardPage, Group } from '@/components/form/FormPage';
import { EntryRow } from '@/components/list/EntryRow';
import { NotAIVenueTip } from '@/components/robot/NotAIVenueTip';

/** Links to the records of on-site work at an AI venue: cleaning, patrols and repairs. */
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
