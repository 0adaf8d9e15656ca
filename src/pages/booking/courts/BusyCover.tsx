import { Center } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';

/** Keeps taps off at once, but darkens only what takes a while: a quick answer doesn't flicker. */
export function BusyCover() {
  const [isSlow, setSlow] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setSlow(true), 150);
    return () => clearTimeout(timer);
  }, []);
  return (
    <Center style={StyleSheet.absoluteFill} color={isSlow ? 'black50' : undefined}>
      {isSlow && (
        <Text size={32} color="white">
          加载中
        </Text>
      )}
    </Center>
  );
}
