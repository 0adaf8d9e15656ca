import { PagedCarousel } from 'kovan-component/Carousel';
import { Image, type ImageProps } from 'kovan-component/image';
import { Column, Positioned, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { getSize, styles } from 'kovan-style/style';
import type { StyleProp, ViewStyle } from 'react-native';

interface MediaProps {
  /** URLs of the pictures. */
  data?: readonly string[];
  resizeMode?: ImageProps['resizeMode'];
  width?: number;
  height?: number;
  containerWidth?: number;
  itemWidth?: number;
  swipeThreshold?: number;
  itemHeight?: number;
  borderRadius?: number;
  /** Distance from the left edge to the label with the number of pictures. */
  left?: number;
  style?: StyleProp<ViewStyle>;
}

/** A carousel of the venue's pictures, with a label that says how many there are. */
export const Media = ({
  data = [],
  resizeMode = 'contain',
  width = 750,
  height = 343,
  containerWidth = 750,
  itemWidth = 686,
  itemHeight = 343,
  borderRadius = 32,
  left = 48,
  style,
  swipeThreshold = 0.05,
}: MediaProps) => (
  <Column width={width} height={height}>
    <PagedCarousel
      pageWidth={itemWidth}
      sneak={0}
      swipeThreshold={swipeThreshold}
      style={[{ width: getSize(containerWidth), height: getSize(height) }, style]}
    >
      {data.map((uri) => (
        <Image
          key={uri}
          source={{ uri }}
          resizeMode={resizeMode}
          width={itemWidth}
          height={itemHeight}
          borderRadius={borderRadius}
        />
      ))}
    </PagedCarousel>
    <Positioned pointerEvents="none" style={{ left: getSize(left), bottom: getSize(16) }}>
      <Row
        centerV
        height={40}
        borderRadius={4}
        color="rgba(0, 0, 0, 0.6)"
        accessible
        accessibilityRole="image"
        accessibilityLabel={`共${data.length}张图片`}
        style={styles.plr12}
      >
        <Icons name="image" size={24} color="white" />
        <Text size={24} color="white" style={styles.mlr8}>
          {data.length}
        </Text>
        <Icons name="next" size={16} color="white" />
      </Row>
    </Positioned>
  </Column>
);
