import { Box } from 'kovan-component/Box';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { Illustration } from 'kovan-icon/Illustration';
import { createStyle } from 'kovan-style/style';
import { Pressable } from 'react-native';

const styles = createStyle({ words: { gap: 16, paddingVertical: 16 } });

/**
 * Points to the row above. Tapping here has the same effect as tapping that row. Screen readers don't see
 * this as a button, because they can reach the row itself.
 */
export const TapHere = ({ onPress }: { onPress: () => unknown }) => (
  <Pressable accessible={false} tabIndex={-1} onPress={onPress}>
    <Box centerH style={styles.words}>
      <Icons name="arrow_up" size={64} color="brand" />
      <Text bold size={36} lineHeight={52} color="white">
        点一下，选择您自己
      </Text>
      <Text size={28} lineHeight={42} color="text2Dark">
        营销信息会先发到您的手机
      </Text>
      <Illustration name="robot" width={240} />
    </Box>
  </Pressable>
);
