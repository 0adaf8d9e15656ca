import { Box } from 'kovan-component/Box';
import { Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { createStyle } from 'kovan-style/style';

const styles = createStyle({
  stages: { paddingHorizontal: 32, gap: 16 },
  stage: { minHeight: 88, gap: 8 },
});

const names = ['合作确认', '现场勘查', '施工验收'];

/** The three stages of the upgrade to an AI venue. `index` is the current one. */
export const StageHeader = ({ index }: { index: number }) => (
  <Row style={styles.stages}>
    {names.map((name, at) => (
      <Box key={name} flex>
        <Row center style={styles.stage}>
          {at < index && <Icons name="checked" size={32} color="brand" />}
          <Text size={30} bold={at === index} color={at === index ? 'white' : 'text2Dark'}>
            {name}
          </Text>
        </Row>
        <Box height={6} borderRadius={3} color={at <= index ? 'brand' : 'lineDark'} />
      </Box>
    ))}
  </Row>
);
