import { DialogCard } from 'kovan-component/DialogCard';
import { Center } from 'kovan-component/layout';
import { Popup } from 'kovan-component/Popup';
import { Progress } from 'kovan-component/Progress';
import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';

/** A package that is being downloaded can't be waited for elsewhere: it is installed as soon as it is there. */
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
