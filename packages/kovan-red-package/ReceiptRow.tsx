/*
 * Draws one line of a list of received shares, with the avatar, name and time on the left and the
 * amount on the right. The position in the list decides two details: index 0 gets the flash mark,
 * and later rows get a line above them. The caller must therefore pass the fastest receipt first.
 */
import { Box } from 'kovan-component/Box';
import { Avatar } from 'kovan-component/image';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { formatTime } from 'kovan-util/date';
import { toYuanWithFen } from 'kovan-util/money';
import type { Receipt } from './service';

/**
 * `lined` is added from index 1 on, so the border separates rows and none appears above the first.
 */
const styles = createStyle({
  row: { minHeight: 116, paddingVertical: 16, marginHorizontal: 32, gap: 20 },
  lined: { borderTopWidth: 2 },
  fastest: { gap: 4 },
});

/**
 * A row that shows who received a share, when, and how much it was. The first row is marked as the fastest.
 */
export function ReceiptRow({ receipt, index }: { receipt: Receipt; index: number }) {
  const { user_avatar, username, created_time, fee } = receipt;
  // The record holds a storage path, which has to become a URL first. The path is optional, so
  // this can be called with undefined.
  const uri = rootStore.file.commonUrl(user_avatar, { size: 60 });
  return (
    <Box row centerV bcolor="underline" style={[styles.row, index > 0 && styles.lined]}>
      <Avatar source={{ uri }} size={64} />
      <Box flex>
        <Text size={28} lineHeight={40} color="black" numberOfLines={2}>
          {username}
        </Text>
        <Text size={24} lineHeight={36} color="text2">
          {formatTime('HH:mm', created_time)}
        </Text>
      </Box>
      <Box right>
        <Text bold size={28} lineHeight={40} color="black">
          {toYuanWithFen(fee)}元
        </Text>
        {index === 0 && (
          <Box row centerV style={styles.fastest}>
            <Icons name="flash" size={26} color="brandText" />
            <Text size={24} lineHeight={36} color="brandText">
              下手最快
            </Text>
          </Box>
        )}
      </Box>
    </Box>
  );
}
