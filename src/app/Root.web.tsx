import { columnWidth } from 'kovan-platform/screen/index.web';
import { View, type ViewProps } from 'react-native';

const column = {
  width: '100%',
  maxWidth: columnWidth,
  marginHorizontal: 'auto',
  overflow: 'hidden',
} as const;

/** A browser has its own gestures; the phone's would double the first bundle. */
export const Root = ({ style, ...props }: ViewProps) => <View {...props} style={[style, column]} />;
