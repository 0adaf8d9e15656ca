import { Center } from 'kovan-component/layout';
import { Spinner } from 'kovan-component/Spinner';
import { Text } from 'kovan-component/text';
import { styles } from 'kovan-style/style';
import { useEffect, useState } from 'react';

/** Most screens are there before anybody would read it. */
const patience = 500;

/** In a browser with a slow line, the place of a screen whose bundle is still to come, whatever ground it will have. */
export function ScreenOnItsWay() {
  const [isLate, setLate] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setLate(true), patience);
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
