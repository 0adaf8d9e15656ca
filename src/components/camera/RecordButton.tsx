import { Center } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { toastInfo } from 'kovan-state/toast';
import { colors } from 'kovan-style/colors';
import { createStyle, getSize } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { StyleSheet, Vibration, View, type ViewProps, type ViewStyle } from 'react-native';
import Svg, { Circle } from 'react-native-svg';
import { DoubleCircle } from './DoubleCircle';
import type { Recorder } from './useRecorder';

const size = 200;

const styles = createStyle({
  button: { width: size, height: size, borderRadius: size / 2 },
  off: { opacity: 0.4 },
  // Two characters a line.
  words: { width: 68 },
});
const still = { userSelect: 'none', touchAction: 'none' } as ViewStyle;

/** Milliseconds for which a finger has to stay: what only brushes the button starts nothing. */
const firm = 150;

const radius = 46;
const round = 2 * Math.PI * radius;

const Ring = ({ part }: { part: number }) => (
  <Svg
    width={getSize(size)}
    height={getSize(size)}
    viewBox="-50 -50 100 100"
    style={[StyleSheet.absoluteFill]}
  >
    <Circle r={radius} fill="none" stroke={colors.white30} strokeWidth={6} />
    <Circle
      r={radius}
      fill="none"
      stroke={colors.brand}
      strokeWidth={6}
      strokeDasharray={[round * part, round]}
      transform="rotate(-90)"
    />
  </Svg>
);

interface RecordButtonProps {
  recorder: Recorder;
  /** One tap starts and another one ends, as by keyboard and for readers; otherwise it records while it is held. */
  byTaps?: boolean;
}

export const RecordButton = observer(({ recorder, byTaps }: RecordButtonProps) => {
  const { recording, isReady, start } = recorder;
  const { isOn, isEnding, seconds, limit } = recording;
  // A finger is good for one take. One that comes while the last take ends has its own as soon as that is over.
  const [finger, setFinger] = useState<'waits' | 'records'>();

  useEffect(() => {
    if (finger !== 'waits' || isOn || !isReady) return;
    const timer = setTimeout(() => {
      setFinger('records');
      Vibration.vibrate(50);
      start();
    }, firm);
    return () => clearTimeout(timer);
  });

  function lift() {
    // Whatever has started it: a key may have.
    if (isOn) recording.release();
    else if (finger === 'waits' && isReady) toastInfo('请长按录制');
    setFinger(undefined);
  }

  const ending = finger ? '松开结束' : '结束';
  const press = () => {
    if (isOn) recording.stop();
    else if (isReady) start();
  };
  // Only a browser has keys; the click of a finger or a mouse has been dealt with by then.
  const byKey = { onClick: ({ detail }: MouseEvent) => detail === 0 && press() } as ViewProps;

  return (
    <View
      accessible
      role="button"
      aria-label={isOn ? `${ending}录制` : byTaps ? '开始录制' : '长按录制，或轻点开始录制'}
      aria-disabled={!isReady}
      accessibilityActions={[{ name: 'activate' }]}
      onAccessibilityAction={press}
      {...byKey}
      // What the finger has touched changes while it records: browsers don't tell of its end on something that has gone.
      pointerEvents="box-only"
      onStartShouldSetResponder={() => true}
      onResponderTerminationRequest={() => false}
      onResponderGrant={() => byTaps || setFinger('waits')}
      onResponderRelease={byTaps ? press : lift}
      onResponderTerminate={() => {
        if (finger === 'records') recording.cut();
        setFinger(undefined);
      }}
      style={[styles.button, still, (!isReady || isEnding) && styles.off]}
    >
      {isOn ? (
        <Center flex>
          <Ring part={seconds / limit} />
          <Center width={144} height={144} borderRadius={72} color="brand">
            <Text center bold size={28} lineHeight={36} color="black" style={styles.words}>
              {ending}
            </Text>
          </Center>
        </Center>
      ) : (
        <DoubleCircle outerColor="white" outerSize={size} innerColor="brand" innerSize={168}>
          <Text center bold size={32} lineHeight={42} color="black" style={styles.words}>
            {byTaps ? '开始录制' : '长按录制'}
          </Text>
        </DoubleCircle>
      )}
    </View>
  );
});
