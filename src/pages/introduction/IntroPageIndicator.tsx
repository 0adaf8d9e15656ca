import { IconButton } from 'kovan-component/IconButton';
import { Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { styles } from 'kovan-style/style';

interface IntroPageIndicatorProps {
  /** 1-based. */
  page: number;
  total: number;
  onPrev: () => void;
  onNext: () => void;
}

/**
 * The page number between two arrows. Has the same height as the button bar that replaces it on the last
 * page.
 */
export const IntroPageIndicator = ({ page, total, onPrev, onNext }: IntroPageIndicatorProps) => (
  <Row center height={130} color="black">
    <IconButton
      name="arrow_left_"
      accessibilityLabel="上一页"
      disabled={page === 1}
      color={page === 1 ? 'lineDark' : 'white'}
      onPress={onPrev}
    />
    <Text size={28} color="text2Dark" aria-label={`第${page}页，共${total}页`} style={styles.mlr24}>
      <Text size={56} color="white" family="DINCondensed-Bold">
        {page}
      </Text>
      {` / ${total}`}
    </Text>
    <IconButton name="arrow_right_" accessibilityLabel="下一页" color="white" onPress={onNext} />
  </Row>
);
