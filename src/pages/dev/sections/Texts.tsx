import { Column, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';

export const Texts = () => (
  <Column>
    {[24, 28, 32, 36, 48].map((size) => (
      <Text key={size} size={size}>
        {size} 羽毛球馆 Badminton 2024
      </Text>
    ))}
    <Text size={28} bold>
      粗体
    </Text>
    <Text size={28} color="orange" underline>
      下划线
    </Text>
    <Text size={28} right>
      靠右
    </Text>
    <Row centerV>
      <Text size={28}>¥ </Text>
      <Text size={64} family="DINAlternate-Bold" color="brand">
        1,280.50
      </Text>
    </Row>
    <Text size={28} numberOfLines={1}>
      很长的文字只显示一行很长的文字只显示一行很长的文字只显示一行很长的文字只显示一行
    </Text>
  </Column>
);
