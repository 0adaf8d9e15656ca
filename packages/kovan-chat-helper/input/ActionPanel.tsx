import { Box, Button } from 'kovan-component/Box';
import { blockTaps } from 'kovan-component/overlay';
import { Text } from 'kovan-component/text';
import { type GlyphName, Icons } from 'kovan-icon/Icons';
import { createStyle } from 'kovan-style/style';
import { ScrollView } from 'react-native';

export interface ToolbarAction {
  label: string;
  icon: GlyphName;
  onPress: () => unknown;
}

const styles = createStyle({
  grid: { paddingHorizontal: 16, paddingVertical: 24 },
  tile: { width: '25%', gap: 12, paddingVertical: 12 },
});

export const ActionPanel = ({ actions }: { actions: ToolbarAction[] }) => (
  <ScrollView>
    <Box row wrap style={styles.grid}>
      {actions.map(({ label, icon, onPress }) => (
        <Button
          key={label}
          centerH
          style={styles.tile}
          onPress={() => {
            // Block further taps for a moment: a double tap would open the camera or a page twice.
            blockTaps();
            onPress();
          }}
        >
          <Box center width={112} height={112} borderRadius={16} color="bg">
            <Icons name={icon} size={52} color="black" />
          </Box>
          <Text size={26} color="text2">
            {label}
          </Text>
        </Button>
      ))}
    </Box>
  </ScrollView>
);
