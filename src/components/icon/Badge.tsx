import { createStyle } from 'kovan-style/style';
import { type StyleProp, View, type ViewStyle } from 'react-native';

const styles = createStyle({
  badge: { width: 12, height: 12, borderRadius: 6, backgroundColor: '#E94621' },
});

/** A red dot that marks news. */
export const Badge = ({ style }: { style?: StyleProp<ViewStyle> }) => <View style={[styles.badge, style]} />;
