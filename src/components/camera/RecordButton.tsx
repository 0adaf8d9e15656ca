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
  // Wide enough for two characters per line.
  words: { width: 68 },
});
const touchStyle = { userSelect: 'none', touchAction: 'none' } as ViewStyle;

/**
 * How long a touch has to last before recording starts, in milliseconds. Prevents a brief touch from starting
 * a recording.
 */
const holdDelay = 150;

const radius = 46;
const circumference = 2 * Math.PI * radius;

const Ring = ({ progress }: { progress: number }) => (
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
      strokeDasharray={[circumference * progress, circumference]}
      transform="rotate(-90)"
    />
  </Svg>
);

interface RecordButtonProps {
  recorder: Recorder;
  /**
   * Starts and stops the recording by taps, as the keyboard and screen readers always do. Otherwise the
   * button records while it is held.
   */
  byTaps?: boolean;
}

export const RecordButton = observer(({ recorder, byTaps }: RecordButtonProps) => {
  const { recording, isReady, start } = recorder;
  const { isOn, isEnding, seconds, limit } = recording;
  // A touch first waits for `holdDelay` and for the previous recording to end. It then starts a recording,
  // but never a second one.
  const [touchState, setTouchState] = useState<'waits' | 'records'>();

  useEffect(() => {
    if (touchState !== 'waits' || isOn || !isReady) return;
    const timer = setTimeout(() => {
      setTouchState('records');
      Vibration.vibrate(50);
      start();
    }, holdDelay);
    return () => clearTimeout(timer);
  });

  function handleRelease() {
    // Stops the recording even if it was started by a key.
    if (isOn) recording.release();
    else if (touchState === 'waits' && isReady) toastInfo('请长按录制');
    setTouchState(undefined);
  }

  const endLabel = touchState ? '松开结束' : '结束';
  const toggleRecording = () => {
    if (isOn) recording.stop();
    else if (isReady) start();
  };
  // In a browser, a click from the keyboard has a `detail` of 0. Clicks by finger or mouse were already
  // handled as touches.
  const keyboardProps = {
    onClick: ({ detail }: MouseEvent) => detail === 0 && toggleRecording(),
  } as ViewProps;

  return (
    <View
      accessible
      role="button"
      aria-label={isOn ? `${endLabel}录制` : byTaps ? '开始录制' : '长按录制，或轻点开始录制'}
      aria-disabled={!isReady}
      accessibilityActions={[{ name: 'activate' }]}
      onAccessibilityAction={toggleRecording}
      {...keyboardProps}
      // The content changes when the recording starts, and browsers report no touch end on an element that
      // has been removed. So only the button itself receives touches.
      pointerEvents="box-only"
      onStartShouldSetResponder={() => true}
      onResponderTerminationRequest={() => false}
      onResponderGrant={() => byTaps || setTouchState('waits')}
      onResponderRelease={byTaps ? toggleRecording : handleRelease}
      onResponderTerminate={() => {
        if (touchState === 'records') recording.stopCamera();
        setTouchState(undefined);
      }}
      style={[styles.button, touchStyle, (!isReady || isEnding) && styles.off]}
    >
      {isOn ? (
        <Center flex>
          <Ring progress={seconds / limit} />
          <Center width={144} height={144} borderRadius={72} color="brand">
            <Text center bold size={28} lineHeight={36} color="black" style={styles.words}>
              {endLabel}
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
