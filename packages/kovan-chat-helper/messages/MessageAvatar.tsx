import { Image } from 'kovan-component/image';
import { Center, Positioned } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { PictureView } from 'kovan-icon/PictureView';
import { emptyAvatar, type Picture } from 'kovan-icon/pictures';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import type { ChatRoom } from '../ChatRoom';
import { avatarUrl, KIKO } from '../profiles';
import type { ImMessage } from '../types';
import { colorOfName, initialsOf } from './initials';
import { type Sender, senderOf } from './sender';
import { useProfile } from './useProfile';

const size = 72;
const robot: Picture = { art: 'robot', fill: '#FFE7A3', radius: 10 };
const person: Picture = { ...emptyAvatar, radius: 10 };

const styles = createStyle({
  picture: { width: size, height: size },
  badge: { left: 8, right: 8, bottom: 4 },
});

function AvatarImage({ name, avatar, isKiko }: Sender & { isKiko: boolean }) {
  const [failedUrl, setFailedUrl] = useState<string>();
  const address = avatarUrl(avatar);
  if (address && address !== failedUrl)
    return (
      <Image size={size} borderRadius={10} source={{ uri: address }} onError={() => setFailedUrl(address)} />
    );
  if (isKiko || !name) return <PictureView picture={isKiko ? robot : person} style={styles.picture} />;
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
  /** Called with the sender's name, to mention them in the input. */
  onMention: (name: string) => void;
}

export const MessageAvatar = observer(({ message, room, onMention }: MessageAvatarProps) => {
  const { from } = message;
  useProfile(from);
  const sender = senderOf(message, room);
  return (
    <Center
      width={88}
      height={88}
      accessibilityLabel={sender.name || '球友'}
      onPress={() => {}}
      onLongPress={() => sender.name && onMention(sender.name)}
    >
      <AvatarImage {...sender} isKiko={from === KIKO.id} />
      {sender.isManager && (
        <Positioned center color="brand" borderRadius={8} style={styles.badge}>
          <Text size={24} lineHeight={28} color="black">
            馆长
          </Text>
        </Positioned>
      )}
    </Center>
  );
});
