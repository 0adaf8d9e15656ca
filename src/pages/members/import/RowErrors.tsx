import { Box } from 'kovan-component/Box';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';
import { ScrollView } from 'react-native';
import type { MemberSheet } from '@/stores/members/memberSheet';

const styles = createStyle({
  box: { alignSelf: 'stretch', gap: 8, marginHorizontal: 32, marginBottom: 24 },
  // Cuts the last visible line in half, as a hint that there are more.
  lines: { maxHeight: 273 },
});

/** Lists the errors to correct before the manager tries the spreadsheet again. */
export const RowErrors = ({ errors, faultyRows }: MemberSheet) => (
  <Box color="dangerSoft" borderRadius={16} padding={24} style={styles.box}>
    <Text bold size={28} lineHeight={42} color="danger">
      {`共${faultyRows}行有误，未导入任何会员`}
    </Text>
    <ScrollView nestedScrollEnabled tabIndex={0} style={styles.lines}>
      {errors.map((text) => (
        <Text key={text} size={28} lineHeight={42} color="black">
          {text}
        </Text>
      ))}
    </ScrollView>
  </Box>
);
