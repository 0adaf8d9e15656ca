import { Column, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';
import { settings } from 'kovan-util/settings';
import { Headline, Slide } from './Slide';

const { years, patents, inventions, softwareRights, copyrights } = settings.intellectualProperty;

const counts: [before: string, count: number, after: string][] = [
  ['历时 ', years, '年'],
  ['', patents, '项 软硬件专利'],
  ['', inventions, '项 发明专利'],
  ['', softwareRights, '项 计算机软著'],
  ['', copyrights, '项 著作权'],
];

const styles = createStyle({
  panel: { marginTop: 32, padding: 32, gap: 16 },
  line: { alignItems: 'baseline', gap: 16 },
  count: { width: '42%' },
});

/**
 * Lists how many patents and similar rights the company that runs the platform has. Leaves out those whose
 * number in the settings is 0.
 */
export const RightsSlide = () => (
  <Slide isShort picture={require('@/assets/introduction/rights.webp')}>
    <Headline center size={48} lineHeight={68} text={'Kovan人工智能\n为场馆营业助力'} />
    <Column color="surfaceDark" borderRadius={16} style={styles.panel}>
      <Text bold center size={36} lineHeight={52} color="white">
        智能营业云服务平台
      </Text>
      {counts.map(
        ([before, count, after]) =>
          count > 0 && (
            <Row key={after} style={styles.line}>
              <Text right size={30} color="text2Dark" style={styles.count}>
                {before}
                <Text size={64} color="brand" family="DINCondensed-Bold">
                  {count}
                </Text>
              </Text>
              <Text size={30} color="text2Dark">
                {after}
              </Text>
            </Row>
          ),
      )}
    </Column>
  </Slide>
);
