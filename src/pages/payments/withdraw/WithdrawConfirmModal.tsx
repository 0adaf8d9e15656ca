import { MainButton } from 'kovan-component/ActionButton';
import { DialogCard } from 'kovan-component/DialogCard';
import { DialogCenter } from 'kovan-component/dialog';
import { Avatar } from 'kovan-component/image';
import { Column } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { Pressable } from 'react-native';
import { Price } from '@/components/Amount';
import type { CashOut } from './CashOut';

const whole = { maxHeight: '100%' } as const;

/** Shows the recipient and the amount before money leaves the wallet or the venue's account. */
export const WithdrawConfirmModal = observer(({ cashOut }: { cashOut: CashOut }) => {
  const { wechatAvatar, info } = rootStore.user;
  const { isConfirming, close } = cashOut;
  return (
    <DialogCenter
      closable
      visible={isConfirming}
      label="返还至微信"
      padding={0}
      onPress={close}
      onCancel={close}
    >
      {/* Catches taps on the card: only a tap outside it closes the modal. */}
      <Pressable accessible={false} tabIndex={-1}>
        <DialogCard title="返还至微信" style={whole}>
          <Column centerH style={[styles.mt16, styles.mb32]}>
            <Avatar source={{ uri: wechatAvatar }} size={80} />
            <Text center size={28} color="text2" style={[styles.mt12, styles.mb16]}>
              {info.wechat_nickname}
            </Text>
            <Price fen={cashOut.amount} size={88} color="black" />
          </Column>
          <MainButton busy={cashOut.isBusy} onPress={cashOut.withdraw}>
            确定返还
          </MainButton>
        </DialogCard>
      </Pressable>
    </DialogCenter>
  );
});
