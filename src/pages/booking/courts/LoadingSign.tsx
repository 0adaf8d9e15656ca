import { Row } from 'kovan-component/layout';
import { Spinner } from 'kovan-component/Spinner';
import { Text } from 'kovan-component/text';
import { styles } from 'kovan-style/style';
import { useEffect, useState } from 'react';

/** Milliseconds before the sign shows. Without the delay it would flicker on quick responses. */
const showDelay = 150;

export function LoadingSign() {
  const [isSlow, setSlow] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setSlow(true), showDelay);
    return () => clearTimeout(timer);
  }, []);
  return (
    isSlow && (
      <Row centerV height={88} borderRadius={44} color="raisedDark" style={styles.plr32}>
        <Spinner />
        <Text size={30} color="white" style={styles.ml16}>
          加载中
        </Text>
      </Row>
    )
  );
}
