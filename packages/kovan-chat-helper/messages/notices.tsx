import { Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { styles } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import {
  MESSAGE_TYPE_ENTER,
  MESSAGE_TYPE_FORBIDDEN_MANAGER,
  MESSAGE_TYPE_MASTER,
  MESSAGE_TYPE_NOTICE,
  MESSAGE_TYPE_REMOVE_FORBIDDEN_MANAGER,
  MESSAGE_TYPE_SYSTEM,
  MESSAGE_TYPE_TIP,
  SYSTEM_USER_ID,
} from '../kinds';
import { customerServiceName, isCustomerServiceByMessage, recordsIn } from '../message';
import { UserProfileCache } from '../profiles';
import { isPlayersApp } from '../side';
import type { ImMessage, MessageRowProps, Renderers } from '../types';
import { useProfile } from './useProfile';

function nameOf(message: ImMessage) {
  if (!isPlayersApp() && isCustomerServiceByMessage(message)) return customerServiceName(message);
  if (message.attrs.extra_data?.from_source === 'b') return '馆长';
  return UserProfileCache.find(message.from)?.username || '球友';
}

const Entry = observer(({ message }: MessageRowProps) => {
  useProfile(message.from);
  return (
    <Text size={28} color="text2" align="center">
      <Text size={28} bold color="black">
        “{nameOf(message)}”
      </Text>
      {message.text}
    </Text>
  );
});

const Notice = ({ message }: MessageRowProps) => (
  <Text size={28} color="black" align="center">
    {message.text}
  </Text>
);

const Pill = ({ text }: { text: string }) => (
  <Row center height={68} borderRadius={34} color="quietSoft" style={styles.plr32}>
    <Text size={24} color="text2">
      {text}
    </Text>
  </Row>
);

/** Lists the players whom the platform has notified by SMS of the room's order. */
function SmsNotice({ message }: MessageRowProps) {
  const notifiedPlayers = recordsIn<{ username?: string; user_name?: string }>(message.attrs.at);
  return (
    <Row borderRadius={16} color="white" style={[styles.plr24, styles.ptb16]}>
      <Text size={24} lineHeight={36} color="text2" style={{ flexShrink: 1 }}>
        通知“
        <Text size={24} color="black">
          {notifiedPlayers.map(({ username, user_name }) => username || user_name).join('、')}
        </Text>
        ”的订场短信已发送，订单已同步
      </Text>
    </Row>
  );
}

/** Renderers for the platform's notices in an order's chat room. */
export const noticeRenderers: Renderers = {
  center: {
    [`${MESSAGE_TYPE_MASTER}.${MESSAGE_TYPE_TIP}`]: SmsNotice,
    [`${MESSAGE_TYPE_SYSTEM}.${MESSAGE_TYPE_ENTER}`]: Entry,
    [`${MESSAGE_TYPE_SYSTEM}.${MESSAGE_TYPE_NOTICE}`]: Notice,
    [`${MESSAGE_TYPE_SYSTEM}.${MESSAGE_TYPE_FORBIDDEN_MANAGER}`]: () => <Pill text="您被屏蔽发言" />,
    [`${MESSAGE_TYPE_SYSTEM}.${MESSAGE_TYPE_REMOVE_FORBIDDEN_MANAGER}`]: () => <Pill text="屏蔽已解除" />,
  },
};

/** Notices about muting. Only the venue can be muted, so players don't see them. */
const muteKinds = [MESSAGE_TYPE_FORBIDDEN_MANAGER, MESSAGE_TYPE_REMOVE_FORBIDDEN_MANAGER];

/**
 * Whether to hide a notice. SMS notices that name nobody are hidden, and in the players' app also notices
 * about muting. Notices of the types "enter" and "notice" are hidden if their sender is the platform itself.
 */
export const isHiddenNotice = ({ msgType, subType = '', from, attrs }: ImMessage) =>
  (msgType === MESSAGE_TYPE_SYSTEM &&
    ([MESSAGE_TYPE_ENTER, MESSAGE_TYPE_NOTICE].includes(subType)
      ? Number(from) === SYSTEM_USER_ID
      : muteKinds.includes(subType) && isPlayersApp())) ||
  (msgType === MESSAGE_TYPE_MASTER && subType === MESSAGE_TYPE_TIP && !recordsIn(attrs.at).length);
