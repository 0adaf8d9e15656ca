import { balanced } from 'kovan-component/DialogCard';
import { Text } from 'kovan-component/text';
import { styles } from 'kovan-style/style';
import { timeIn } from 'kovan-util/date';

/** Takes the place of the tick once it was sent. */
export const AgreedAt = ({ time, what = '阅读上述内容并同意' }: { time?: string; what?: string }) => (
  <Text size={24} lineHeight={36} color="text2" style={[styles.plr32, styles.ptb24, balanced]}>
    您已{timeIn('于YYYY年MM月DD日 HH:mm:ss ', time)}
    {what}
  </Text>
);
