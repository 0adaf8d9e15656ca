import { DialogCard } from 'kovan-component/DialogCard';
import { Center } from 'kovan-component/layout';
import { Popup } from 'kovan-component/Popup';
import { Progress } from 'kovan-component/Progress';
import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';

/**
 * Shows the download progress of a new app version. Can't be closed, because the new version is installed as
 * soon as the download finishes.
 */
export default observer(() => {
  const percent = Math.round(rootStore.device.progress * 100);
  return (
    <Popup visible label="正在下载中..." backWithCancel={false}>
      <DialogCard title="正在下载中...">
        <Center>
          <Progress width={526} progress={percent} total={100} />
        </Center>
      </DialogCard>
    </Popup>
  );
});
