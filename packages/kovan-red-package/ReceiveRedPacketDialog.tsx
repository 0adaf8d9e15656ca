/*
 * Loads a packet's state and its received shares after a tap, then shows both in a popup.
 * `showReceipts` hands its `load` to `loadOnTap` and opens the dialog once both answers are there.
 * Reloading also replaces the model in the shared packet, so chat rows that show the same packet
 * change with it.
 */
import { ask } from 'kovan-component/ask';
import { Box } from 'kovan-component/Box';
import { balanced } from 'kovan-component/DialogCard';
import { Popup } from 'kovan-component/Popup';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';
import { ignoreFailure, markHandled } from 'kovan-util/failure';
import { toYuanWithFen } from 'kovan-util/money';
import { ScrollView } from 'react-native';
import { CloseButton } from './CloseButton';
import { loadOnTap } from './loadOnTap';
import type { PacketModel } from './PacketModel';
import { ReceiptRow } from './ReceiptRow';
import type { SharedPacket } from './RedPacketStore';
import { type Receipt, redPacketService } from './service';

const title = '红包领取详情';

const styles = createStyle({
  head: { paddingHorizontal: 32, paddingVertical: 40, gap: 12 },
  list: { maxHeight: 528 },
});

/** Returns a string such as "已领取3/10，共12.00/50.00元". */
function progressOf(packet: PacketModel) {
  const { progress, isSpecial, receive_count, total_count, receive_total_fee, total_fee } = packet;
  // A packet for one person has no counts worth showing. Otherwise 3 of 10 shares and 1200 of 5000
  // fen give the string above.
  if (isSpecial) return progress;
  return `${progress}${receive_count}/${total_count}，共${toYuanWithFen(receive_total_fee)}/${toYuanWithFen(total_fee)}元`;
}

interface Props {
  packet: PacketModel;
  receipts: Receipt[];
  onClose: () => void;
}

/**
 * This is no observer and gets the model of a single refresh, so its content stays as loaded while
 * it is open. The list can't change either, which is why the index can serve as key.
 */
const ReceiveRedPacketDialog = ({ packet, receipts, onClose }: Props) => (
  <Popup visible label={title} onCancel={onClose}>
    <Box width={590} color="danger" borderRadius={32} overflow="hidden">
      <Box centerH style={styles.head}>
        <Text bold role="heading" size={36} lineHeight={52} color="white">
          {title}
        </Text>
        <Text center size={28} lineHeight={42} color="white" style={balanced}>
          {progressOf(packet)}
        </Text>
      </Box>
      {receipts.length > 0 && (
        <Box color="white">
          <ScrollView tabIndex={0} style={styles.list} alwaysBounceVertical={false}>
            {receipts.map((receipt, index) => (
              <ReceiptRow key={index} receipt={receipt} index={index} />
            ))}
          </ScrollView>
        </Box>
      )}
    </Box>
    <CloseButton onPress={onClose} />
  </Popup>
);

/** Shows who has received how much of a packet, after loading its current state. */
export function showReceipts(shared: SharedPacket) {
  const { id, stadium_id } = shared.model;
  const load = async () => {
    // Started before the refresh is awaited, so that both requests overlap. If the refresh fails,
    // nothing awaits this promise any more, and without `markHandled` its own failure would count
    // as an unhandled rejection.
    const receipts = markHandled(redPacketService.getRedPacketReceipts({ red_packet_id: id, stadium_id }));
    const packet = await shared.refresh();
    // The service answers null when there is no list. An empty array makes the dialog leave out
    // its white part.
    return { packet, receipts: (await receipts).data ?? [] };
  };
  const show = async () => {
    // If loading fails, this throws and no dialog opens.
    const details = await loadOnTap(shared, load);
    await ask((answer) => <ReceiveRedPacketDialog {...details} onClose={answer} />);
  };
  return ignoreFailure(show());
}
