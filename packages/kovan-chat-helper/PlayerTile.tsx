import { Box, Container } from 'kovan-component/Box';
import { Avatar } from 'kovan-component/image';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import type { Color } from 'kovan-style/colors';
import { createStyle } from 'kovan-style/style';
import { avatarUrl } from './profiles';
import type { Profile } from './service';

const styles = createStyle({
  person: { width: 136, paddingTop: 16, paddingBottom: 24, gap: 8 },
  mark: { position: 'absolute', right: 8, top: 8 },
});

interface PlayerTileProps {
  player: Profile;
  name: string;
  color?: Color;
  mark: 'add' | 'remove';
  /** Adds or removes the player. Without it, the tile can't be tapped. */
  onPress?: () => void;
}

/** A player's avatar and name. A tap adds the player to a selection, or removes them from it. */
export const PlayerTile = ({ player, name, color = 'black', mark, onPress }: PlayerTileProps) => (
  <Container
    centerH
    style={styles.person}
    accessibilityLabel={onPress ? `${mark === 'add' ? '添加' : '移除'}${name}` : name}
    onPress={onPress}
  >
    <Avatar size={96} source={{ uri: avatarUrl(player.avatar) }} />
    <Text size={26} numberOfLines={1} color={color}>
      {name}
    </Text>
    {onPress && (
      <Box center width={44} height={44} color="black" borderRadius={22} style={styles.mark}>
        <Icons name={mark === 'add' ? 'add_' : 'close'} size={24} color="white" />
      </Box>
    )}
  </Container>
);
