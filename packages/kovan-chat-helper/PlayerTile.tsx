import { Box, Container } from 'kovan-component/Box';
import { Avatar } from 'kovan-component/image';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import type { Color } from 'kovan-style/colors';
import { createStyle } from 'kovan-style/style';
import { pictureOf } from './profiles';
import type { Profile } from './service';

const own = createStyle({
  person: { width: 136, paddingTop: 16, paddingBottom: 24, gap: 8 },
  mark: { position: 'absolute', right: 8, top: 8 },
});

interface PlayerTileProps {
  player: Profile;
  name: string;
  color?: Color;
  mark: 'add' | 'remove';
  /** Without it the player stays where he is. */
  onPress?: () => void;
}

/** Somebody to be chosen for a game, or to be left out again. */
export const PlayerTile = ({ player, name, color = 'black', mark, onPress }: PlayerTileProps) => (
  <Container
    centerH
    style={own.person}
    accessibilityLabel={onPress ? `${mark === 'add' ? '添加' : '移除'}${name}` : name}
    onPress={onPress}
  >
    <Avatar size={96} source={{ uri: pictureOf(player.avatar) }} />
    <Text size={26} numberOfLines={1} color={color}>
      {name}
    </Text>
    {onPress && (
      <Box center width={44} height={44} color="black" borderRadius={22} style={own.mark}>
        <Icons name={mark === 'add' ? 'add_' : 'close'} size={24} color="white" />
      </Box>
    )}
  </Container>
);
