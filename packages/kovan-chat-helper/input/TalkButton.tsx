import { Box } from 'kovan-component/Box';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';
import { View, type ViewProps, type ViewStyle } from 'react-native';
import type { Talk } from './Talk';

const styles = createStyle({
  button: { flex: 1, height: 88, justifyContent: 'center' },
  // A browser would mark the text under a long press, or scroll.
  still: { userSelect: 'none', touchAction: 'none', cursor: 'pointer' } as ViewStyle,
});

/** Held down, it records. By keyboard and for readers one press begins and the next one sends. */
export const TalkButton = observer(({ talk }: { talk: Talk }) => {
  useEffect(() => () => talk.cut(), [talk]);
  /** Of a finger that has left the button, Android tells its place within what lies there now. */
  const edge = useRef(0);
  const press = () => (talk.isHeld ? talk.lift() : talk.press());
  // Only a browser has keys; the click of a finger or a mouse has been dealt with by then.
  const byKey = { onClick: ({ detail }: MouseEvent) => detail === 0 && press() } as ViewProps;
  const text = talk.isHeld ? '松开 结束' : '按住 说话';
  return (
    <View
      accessible
      role="button"
      aria-label={text}
      accessibilityActions={[{ name: 'activate' }]}
      onAccessibilityAction={press}
      {...byKey}
      // The place of the finger is told within the view that it touches first.
      pointerEvents="box-only"
      onStartShouldSetResponder={() => true}
      onResponderTerminationRequest={() => false}
      onResponderGrant={({ nativeEvent }) => {
        edge.current = nativeEvent.pageY - nativeEvent.locationY;
        talk.press();
      }}
      onResponderMove={({ nativeEvent }) => {
        talk.isAbove = nativeEvent.pageY < edge.current;
      }}
      onResponderRelease={() => talk.lift()}
      onResponderTerminate={() => talk.cut()}
      style={[styles.button, styles.still]}
    >
      <Box center height={80} borderRadius={16} color={talk.isHeld ? 'btnDisabled' : 'bg'}>
        <Text size={32} bold={500} color="black">
          {text}
        </Text>
      </Box>
    </View>
  );
});
