import { SwitchRow } from 'kovan-component/SwitchRow';
import { LoadingOrError } from 'kovan-component/states';
import { rootStore } from 'kovan-state/rootStore';
import { useRequest } from 'kovan-state/useRequest';
import { when } from 'mobx';
import { observer } from 'mobx-react-lite';
import { CardPage, Group } from '@/components/form/FormPage';

async function load() {
  const { setting } = rootStore;
  // Wait for the request that began at start-up, because only one can run at a time. Then load again, because
  // that request doesn't report whether it succeeded.
  await when(() => !setting.isLoadingNotices);
  await setting.fetchBillNoticeEnable();
  return { data: true };
}

/**
 * Settings for how the manager is notified of new orders. The switches are hidden until the servers have
 * responded, because an unknown state would look like "on".
 */
export default observer(() => {
  const { setting } = rootStore;
  const { data: isKnown, failure, reload } = useRequest(load, [], { quiet: true });
  if (!isKnown)
    return (
      <CardPage>
        <LoadingOrError failure={failure} onRetry={reload} />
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
