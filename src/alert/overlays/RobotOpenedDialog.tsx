import { DialogCard, DialogTitle } from 'kovan-component/DialogCard';
import { DialogFooter } from 'kovan-component/dialogFooter';
import { Center } from 'kovan-component/layout';
import { Popup } from 'kovan-component/Popup';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';

const title = 'Kiko云机器人开通成功';

/** Tells the manager that the venue's assistant robot has been switched on. */
export default observer(() => {
  const { KoRobotOpenSuccessVisible, hideKoRobotOpenSuccess } = rootStore.ai;
  return (
    <Popup visible={KoRobotOpenSuccessVisible} label={title} onCancel={hideKoRobotOpenSuccess}>
      <DialogCard footer={<DialogFooter confirmText="确定" onConfirm={hideKoRobotOpenSuccess} />}>
        <Center>
          <Icons name="checked" size={120} color="brand" />
          <DialogTitle>{title}</DialogTitle>
          <Text center size={28} lineHeight={42} color="brandText">
            {'用户数据达到一定数量的时候，\nKiko云机器人将为你服务。'}
          </Text>
        </Center>
      </DialogCard>
    </Popup>
  );
});
