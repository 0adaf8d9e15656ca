/*
 * Shows what one person received from a red packet, above a paged list of everyone's receipts. The
 * card and the totals line read the packet that came as a screen parameter, while the rows are
 * requested by that packet's id for the venue that is current when each page loads. Without a
 * packet id, a notice replaces the whole page and no receipts are requested.
 */
import { Box } from 'kovan-component/Box';
import { Avatar } from 'kovan-component/image';
import { Card } from 'kovan-component/layout';
import { RefreshView } from 'kovan-component/list/RefreshView';
import { SafeView } from 'kovan-component/SafeView';
import { Text } from 'kovan-component/text';
import { RedPacketTypeIcon } from 'kovan-red-package/icons';
import type { PacketModel } from 'kovan-red-package/PacketModel';
import { ReceiptRow } from 'kovan-red-package/ReceiptRow';
import { type Receipt, redPacketService } from 'kovan-red-package/service';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { currentScope } from 'kovan-state/scope';
import { createStyle } from 'kovan-style/style';
import { toYuanWithFen } from 'kovan-util/money';
import { Amount } from '@/components/Amount';
import { avatarOf } from '@/components/people/personText';
import { OpenFromChatNotice } from './OpenFromChatNotice';

const styles = createStyle({
  share: { marginTop: 16, marginBottom: 24, padding: 40, gap: 20 },
  giver: { gap: 12 },
  rows: { marginHorizontal: 16, borderRadius: 16, overflow: 'hidden' },
  sum: { paddingHorizontal: 32, paddingTop: 28, paddingBottom: 12 },
});

/**
 * Takes all its values from the packet parameter, so the card needs no request of its own and can
 * be shown before the receipts arrive. `receive_fee` is handed on in fen.
 */
const Share = ({ packet }: { packet: PacketModel }) => (
  <Card centerH color="danger" style={styles.share}>
    <Box row centerV style={styles.giver}>
      <Avatar source={{ uri: avatarOf({ avatar: packet.create_user_avatar }) }} size={48} />
      <Text size={28} color="white">
        馆长红包
      </Text>
      <RedPacketTypeIcon />
    </Box>
    <Text center size={28} lineHeight={42} color="white">
      {packet.title}
    </Text>
    <Amount fen={packet.receive_fee} color="white" unitColor="white" />
    <Text size={26} color="white">
      已收入我的钱包，可随时使用
    </Text>
  </Card>
);

/**
 * Used for the list's `perpage` as well as the request's `page_size`; the two have to agree on
 * what a page is.
 */
const pageSize = 100;

/** Details of a red packet: the signed-in person's own share, and a list of who has received how much. */
export default function MyRedPacketPage(screen: ScreenProps<'MyRedPacketPage'>) {
  const packet = getParam(screen, 'packetModel');
  // Also reached from RedPacketIndexPage, whose entry names this page without giving it a packet.
  // Below this check, `packet.id` can be relied on.
  if (!packet?.id) return <OpenFromChatNotice text="请从群聊里打开红包" navigation={screen.navigation} />;
  // These come from the parameter rather than the loaded receipts, so refreshing the list does not
  // change them. With 2 of 5 shares received, the line starts with 已领取2/5. It is drawn inside the
  // row with index 0, so a list without receipts has no totals line.
  const { receive_count, total_count, receive_total_fee, total_fee } = packet;
  return (
    <SafeView>
      <RefreshView<Receipt>
        flex
        perpage={pageSize}
        api={(page) =>
          redPacketService.getRedPacketReceipts({
            stadium_id: currentScope().venue,
            red_packet_id: packet.id,
            page,
            page_size: pageSize,
          })
        }
        renderHeader={<Share packet={packet} />}
        listStyle={styles.rows}
        renderItem={({ item, index }) => (
          <Box color="white">
            {index === 0 && (
              <Text size={26} lineHeight={38} color="text2" style={styles.sum}>
                {`已领取${receive_count}/${total_count}，共${toYuanWithFen(receive_total_fee)}/${toYuanWithFen(total_fee)}元`}
              </Text>
            )}
            <ReceiptRow receipt={item} index={index} />
          </Box>
        )}
      />
    </SafeView>
  );
}
