import { CustomItem } from 'kovan-component/item';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';
import { eventBus } from 'kovan-util/eventBus';
import { useEffect, useState } from 'react';
import { enter } from '@/components/entry';

const styles = createStyle({ tip: { marginHorizontal: 16, marginTop: 24, borderRadius: 16 } });

/** Leads the manager who opens the drawer to the agreements and rules that are new. */
export function NewsTip({ hasNews }: { hasNews: boolean }) {
  const [isStarted, setStarted] = useState(false);
  useEffect(() => eventBus.on('startAgreementForceRead', () => setStarted(true)), []);
  if (!isStarted || !hasNews) return null;
  return (
    <CustomItem
      color="chosen"
      labelCustom
      label={
        <Text bold size={28} color="brandText">
          协议或规定有更新，请阅读
        </Text>
      }
      styleWrap={styles.tip}
      onPress={() => enter({ to: 'Agree' })}
    />
  );
}
