import { Avatar } from 'kovan-component/image';
import { Icons } from 'kovan-icon/Icons';
import { colors } from 'kovan-style/colors';
import { createStyle, getSize } from 'kovan-style/style';
import { View } from 'react-native';

interface VipAvatarProps {
  /** Full URL of the picture. Without it, a placeholder is shown. */
  uri?: string;
  vip?: boolean;
  size?: number;
  /** Size of a member's picture without the ring around it. `size` includes the ring. */
  imageSize?: number;
  /** How far a member's crown icon extends beyond the ring, to the left (`left`) and upwards (`top`). */
  left?: number;
  top?: number;
}

/** A person's picture. Members get a ring and a crown. */
export function VipAvatar(props: VipAvatarProps) {
  const { uri, vip = true, size = 80, imageSize = 72, left = 10, top = 18 } = props;
  if (!vip) return <Avatar source={{ uri }} size={size} />;
  const side = getSize(size);
  return (
    <View style={[styles.ring, { width: side, height: side, borderRadius: side / 2 }]}>
      <Avatar source={{ uri }} size={imageSize} />
      <View style={[styles.crown, { left: -getSize(left), top: -getSize(top) }]}>
        <Icons name="crown" size={46} color="brandPressed" style={styles.tilted} />
      </View>
    </View>
  );
}

const styles = createStyle({
  ring: { alignItems: 'center', justifyContent: 'center', backgroundColor: colors.brand },
  crown: { position: 'absolute', width: 58, height: 46, pointerEvents: 'none' },
  tilted: { transform: [{ rotate: '-32deg' }] },
});
