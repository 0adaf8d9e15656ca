import { Center } from 'kovan-component/layout';
import { Popup } from 'kovan-component/Popup';
import { Progress } from 'kovan-component/Progress';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';

/** A package that is being downloaded can't be waited for elsewhere: it is installed as soon as it is there. */
export default observer(() => {
  const percent = Math.round(rootStore.device.progress * 100);
  return (
    <Popup visible backWithCancel={false}>
      <Center width={560} color="white" borderRadius={24} padding={40}>
        <Text size={30}>正在下载中... </Text>
        <Progress width={480} progress={percent} total={100} />
      </Center>
    </Popup>
  );
});
