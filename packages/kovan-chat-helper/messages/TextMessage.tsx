import { Box } from 'kovan-component/Box';
import { Text } from 'kovan-component/text';
import { links } from 'kovan-platform/links';
import { styles } from 'kovan-style/style';
import { withEmoji } from 'kovan-util/emojiLazy';
import { observer } from 'mobx-react-lite';
import type { MessageRowProps } from '../types';

/**
 * Matches only http and https URLs: a link with another scheme could trigger something on the phone, such as
 * a call.
 */
const address = /(https?:\/\/[^\s，。！？、）】》"'<>]+)/i;

export const TextMessage = observer(({ message: { text = '' }, isRight }: MessageRowProps) => {
  return (
    <Box
      borderRadius={16}
      color={isRight ? 'chosen' : 'white'}
      style={[styles.plr24, styles.ptb16, { maxWidth: '100%' }]}
    >
      <Text selectable size={32} lineHeight={46} color="black">
        {withEmoji(text)
          .split(address)
          .map((part, at) =>
            at % 2 ? (
              <Text key={at} size={32} color="info" underline onPress={() => links.open(part)}>
                {part}
              </Text>
            ) : (
              part
            ),
          )}
      </Text>
    </Box>
  );
});
