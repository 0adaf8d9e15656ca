import { SwitchRow } from 'kovan-component/SwitchRow';
import { Awaiting } from 'kovan-component/states';
import { rootStore } from 'kovan-state/rootStore';
import { useAnswer } from 'kovan-state/useAnswer';
import { when } from 'mobx';
import { observer } from 'mobx-react-lite';
import { CardPage, Group } from '@/components/form/FormPage';

async function load() {
  const { setting } = rootStore;
  // One load at a time, and the one of the start-up doesn't tell how it ended.
  await when(() => !setting.isLoadingNotices);
  await setting.fetchBillNoticeEnable();
  return { data: true };
}

/** By which channels new orders are told. The switches wait for the server: unknown would look like "on". */
export default observer(() => {
  const { setting } = rootStore;
  const { data: isKnown, failure, reload } = useAnswer(load, [], { quiet: true });
  if (!isKnown)
    return (
      <CardPage>
        <Awaiting failure={failure} onRetry={reload} />
      </CardPage>
    );
  return (
    <CardPage>
      <Group>
        <SwitchRow
          divide
          label="App站内通知"
          enable={!setting.is_disable_bill_msg}
          onChange={setting.toggleBillNotification}
        />
        <SwitchRow
          divide
          label="短信通知"
          enable={!setting.is_disable_bill_sms}
          onChange={setting.toggleSmsNotification}
        />
      </Group>
    </CardPage>
  );
});
