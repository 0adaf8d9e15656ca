import { Image } from 'kovan-component/image';
import { Center, Positioned } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Drawing } from 'kovan-icon/Drawing';
import { emptyAvatar, type Picture } from 'kovan-icon/pictures';
import { createStyle } from 'kovan-style/style';
import { formatUrl } from 'kovan-util/text';
import { urlConstants } from 'kovan-util/urls';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import type { ChatRoom } from '../ChatRoom';
import { isCustomerServiceByMessage, isStadiumManagerByMessage } from '../message';
import { KIKO, UserProfileCache } from '../profiles';
import type { ImMessage } from '../types';
import { colorOfName, initialsOf } from './initials';

const MANAGER_IMAGE_PATH = '/assets/user/stadium_manager.png';
const KIKO_IMAGE_PATH = '/assets/user/kiko.png';

const size = 72;
const robot: Picture = { art: 'robot', fill: '#FFE7A3', radius: 10 };
const person: Picture = { ...emptyAvatar, radius: 10 };

const own = createStyle({
  picture: { width: size, height: size },
  badge: { left: 8, right: 8, bottom: 4 },
});

interface Sender {
  name: string;
  /** A path on the image host. */
  avatar?: string;
  isManager?: boolean;
}

/** The venue's people share one picture; everybody else has his own. */
function senderOf(message: ImMessage, { managerName }: ChatRoom): Sender {
  if (message.from === KIKO.id) return { name: KIKO.username };
  if (isCustomerServiceByMessage(message))
    return { name: message.attrs.user_type_name ?? '', avatar: KIKO_IMAGE_PATH };
  if (isStadiumManagerByMessage(message))
    return { name: managerName || '馆长', avatar: MANAGER_IMAGE_PATH, isManager: true };
  const { username = '', avatar } = UserProfileCache.find(message.from) ?? {};
  return { name: username, avatar };
}

function Face({ name, avatar, isKiko }: Sender & { isKiko: boolean }) {
  const [broken, setBroken] = useState<string>();
  const address = avatar && avatar !== '0' ? urlConstants.DATA + formatUrl(avatar, 80) : '';
  if (address && address !== broken)
    return (
      <Image size={size} borderRadius={10} source={{ uri: address }} onError={() => setBroken(address)} />
    );
  if (isKiko || !name) return <Drawing picture={isKiko ? robot : person} style={own.picture} />;
  return (
    <Center width={size} height={size} borderRadius={10} color={colorOfName(name)}>
      <Text size={32} color="white">
        {initialsOf(name)}
      </Text>
    </Center>
  );
}

interface MessageAvatarProps {
  message: ImMessage;
  room: ChatRoom;
  /** Starts to speak to the sender. */
  onMention: (name: string) => void;
}

export const MessageAvatar = observer(({ message, room, onMention }: MessageAvatarProps) => {
  const { from } = message;
  useEffect(() => {
    room.fetchProfiles([from]);
  }, [room, from]);
  const sender = senderOf(message, room);
  return (
    <Center
      width={88}
      height={88}
      accessibilityLabel={sender.name || '球友'}
      onPress={() => {}}
      onLongPress={() => sender.name && onMention(sender.name)}
    >
      <Face {...sender} isKiko={from === KIKO.id} />
      {sender.isManager && (
        <Positioned center color="brand" borderRadius={8} style={own.badge}>
          <Text size={20} lineHeight={28} color="black">
            馆长
          </Text>
        </Positioned>
      )}
    </Center>
  );
});
