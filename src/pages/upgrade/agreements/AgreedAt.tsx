import { balanced } from 'kovan-component/DialogCard';
import { Text } from 'kovan-component/text';
import { styles } from 'kovan-style/style';
import { formatTime } from 'kovan-util/date';

/** Replaces the checkbox once the manager has agreed, and shows when they did. */
export const AgreedAt = ({
  time,
  actionText = '阅读上述内容并同意',
}: {
  time?: string;
  actionText?: string;
}) => (
  <Text size={24} lineHeight={36} color="text2" style={[styles.plr32, styles.ptb24, balanced]}>
    您已{formatTime('于YYYY年MM月DD日 HH:mm:ss ', time)}
    {actionText}
  </Text>
);
