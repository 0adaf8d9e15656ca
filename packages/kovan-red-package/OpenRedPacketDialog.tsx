import { ask } from 'kovan-component/ask';
import { Box, Button } from 'kovan-component/Box';
import { balanced } from 'kovan-component/DialogCard';
import { Avatar } from 'kovan-component/image';
import { Popup } from 'kovan-component/Popup';
import { TextButton } from 'kovan-component/TextButton';
import { Text } from 'kovan-component/text';
import { sendChange } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { toastInfo } from 'kovan-state/toast';
import { createStyle } from 'kovan-style/style';
import { Failure, ignoreFailure } from 'kovan-util/failure';
import { mobileFormat } from 'kovan-util/phone';
import { observer } from 'mobx-react-lite';
import { CloseButton } from './CloseButton';
import { RedPacketIcon } from './icons';
import { loadOnTap } from './loadOnTap';
import type { PacketModel } from './PacketModel';
import type { SharedPacket } from './RedPacketStore';
import { redPacketService } from './service';

const styles = createStyle({
  card: { minHeight: 932, paddingTop: 126, paddingBottom: 20, paddingHorizontal: 48 },
  giver: { gap: 16 },
});

const disc = { width: 240, height: 240, borderRadius: 120 };

const showDetails = (packetModel: PacketModel) => rootStore.nav.open('MyRedPacketPage', { packetModel });

/** Receives the player's share of a packet, then opens the packet's details. */
async function receive(shared: SharedPacket, userId: number) {
  const { id, stadium_id } = shared.model;
  await sendChange('redPacket.opening', {
    send: async () => {
      const failure = await redPacketService
        .postOpenRedPacket(id, stadium_id)
        .then(() => undefined, Failure.from);
      await ignoreFailure(shared.refresh());
      shared.markOpened(userId);
      // Ignore the failure if the player has received a share after all: the response may have been lost, or
      // they may have opened the packet on another phone.
      if (failure && !shared.model.isReceived) throw failure;
    },
    // Show no error message if nobody can receive a share any more, because the dialog itself says so.
    onRefused: () => shared.model.isFinished,
  });
  showDetails(shared.model);
}

function messageOf(packet: PacketModel, isOpen: boolean) {
  if (isOpen) return packet.title;
  if (!packet.isSpecial) return '手慢了，红包派完了';
  const { special_user_name: name, special_user_mobile: mobile } = packet;
  return `抱歉\n只有指定人才能领取该红包\n${name}（${mobileFormat(mobile)}）`;
}

interface Props {
  packet: SharedPacket;
  userId: number;
  onClose: () => void;
}

/** The dialog in which a player opens a red packet, or sees why they can't. */
export const OpenRedPacketDialog = observer(({ packet: shared, userId, onClose }: Props) => {
  const { model } = shared;
  const isOpen = model.enableOpen && model.isFor(userId);
  const uri = rootStore.file.commonUrl(model.manager_avatar, { size: 48 });
  return (
    <Popup visible label="馆长红包" onCancel={onClose}>
      <Box centerH width={630} color="danger" borderRadius={32} style={styles.card}>
        <Box row centerV style={styles.giver}>
          <Avatar source={{ uri }} size={48} />
          <Text role="heading" size={32} color="white">
            馆长红包
          </Text>
        </Box>
        <Box center height={412}>
          {isOpen ? (
            <Button
              center
              color="brand"
              {...disc}
              accessibilityLabel="打开红包"
              onPress={() => ignoreFailure(receive(shared, userId).then(onClose))}
            >
              <RedPacketIcon width={110} />
            </Button>
          ) : (
            <Box center color="dangerSoft" {...disc}>
              <RedPacketIcon width={130} isOpened />
            </Box>
          )}
        </Box>
        <Box flex>
          <Text center bold size={36} lineHeight={56} color="white" style={balanced}>
            {messageOf(model, isOpen)}
          </Text>
        </Box>
        {(isOpen || !model.isSpecial) && (
          <TextButton
            color="white"
            onPress={() => {
              showDetails(model);
              onClose();
            }}
          >
            查看领取详情 ›
          </TextButton>
        )}
      </Box>
      <CloseButton onPress={onClose} />
    </Popup>
  );
});

/** Handles a player's tap on a packet in a chat. Loads the packet's current state first. */
export function showPacket(shared: SharedPacket, userId: number) {
  const show = async () => {
    const packet = await loadOnTap(shared, () => shared.refresh());
    if (packet.isReceived) return showDetails(packet);
    if (!packet.isSpecial && !packet.club_id && packet.isOverdue)
      return toastInfo('订单已结束，您不能领取该红包');
    shared.markOpened(userId);
    await ask((answer) => <OpenRedPacketDialog packet={shared} userId={userId} onClose={answer} />);
  };
  return ignoreFailure(show());
}
