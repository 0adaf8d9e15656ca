import { Positioned } from 'kovan-component/layout';
import { usePalette } from 'kovan-component/palette';
import { Text } from 'kovan-component/text';
import type { Color } from 'kovan-style/colors';

interface NetworkExceptionProps {
  enable?: boolean;
  labelText?: string;
  onPress?: () => unknown;
  color?: Color;
  zIndex?: number;
}

function RetryText({ text }: { text: string }) {
  const { text2, brandText } = usePalette();
  return (
    <Text size={28} color={text2}>
      {text}
      <Text bold size={28} color={brandText}>
        请点击重试
      </Text>
    </Text>
  );
}

/** Covers the surrounding block if its data failed to load. Tapping it retries. */
export const NetworkException = ({
  enable = false,
  labelText = '加载异常，',
  onPress = () => {},
  color = 'white',
  zIndex = 99,
}: NetworkExceptionProps) =>
  enable && (
    <Positioned center color={color} onPress={onPress} style={{ inset: 0, zIndex }}>
      <RetryText text={labelText} />
    </Positioned>
  );
