import { Center } from 'kovan-component/layout';
import { Spinner } from 'kovan-component/Spinner';
import { Text } from 'kovan-component/text';
import { styles } from 'kovan-style/style';
import { useEffect, useState } from 'react';

/** Milliseconds before the placeholder appears. Most screens load faster. */
const showAfterMs = 500;

/**
 * Shown in place of a screen whose bundle is still loading, in a browser on a slow network. Readable on any
 * background.
 */
export function ScreenPlaceholder() {
  const [isLate, setLate] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setLate(true), showAfterMs);
    return () => clearTimeout(timer);
  }, []);
  if (!isLate) return null;
  return (
    <Center flex aria-busy>
      <Spinner size={56} color="hint" />
      <Text size={28} color="hint" style={styles.mt32}>
        加载中...
      </Text>
    </Center>
  );
}
