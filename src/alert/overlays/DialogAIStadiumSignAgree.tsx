import { DialogCard } from 'kovan-component/DialogCard';
import { DialogFooter } from 'kovan-component/dialogFooter';
import { Popup } from 'kovan-component/Popup';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';
import { ConsentRow } from '@/components/agreement/ConsentRow';

const title = '重要告知';

const line = { size: 28, lineHeight: 46, color: 'black' } as const;

/** Shows the rules of an AI venue before it starts operating. The manager confirms them on video. */
export default observer(() => {
  const { nav, stadiumManagerAiSign: signing } = rootStore;
  const close = () => {
    signing.visible = false;
  };
  const confirm = () => {
    close();
    nav.navigate('JoinApplyVideoAISign');
  };
  const footer = (
    <DialogFooter
      confirmText="视频确认"
      missing={!signing.agree && '请先勾选阅读以上内容'}
      onConfirm={confirm}
    />
  );
  return (
    <Popup visible={signing.visible} label={title} onCancel={close} onOutside={close}>
      <DialogCard title={title} footer={footer}>
        <Text {...line}>
          AI场馆开始运营之日起，球友
          <Text {...line} bold color="danger">
            凭订单刷脸或扫二维码入场
          </Text>
          ，不支持电话订场等其他订场渠道，也不支持「手动添加订单」。
        </Text>
        <ConsentRow text="已阅读以上内容。" checked={signing.agree} onPress={signing.toggleAgree} />
      </DialogCard>
    </Popup>
  );
});
