import { readableColor, usePalette } from 'kovan-component/palette';
import { Text } from 'kovan-component/text';
import { colors } from 'kovan-style/colors';
import { createStyle } from 'kovan-style/style';
import { type TextStyle, View } from 'react-native';
import type { ApiRowCss } from '@/stores/orders/detailTypes';
import { parseCss2Style } from './css';
import { parseTextRuns } from './runs';

interface ApiStyledValueProps {
  value?: string | number;
  css?: ApiRowCss | null;
}

const styles = createStyle({
  box: { flexShrink: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: colors.white },
  filled: { paddingHorizontal: 12, borderRadius: 8 },
});

const decorations = ['underline', 'line-through', 'underline line-through'] as const;

/** Whether the text is an amount in a large font size. Such amounts use the app's font for numbers. */
const isFigure = (text: string, css?: ApiRowCss | null) =>
  Number(css?.size) >= 40 && /^[-+¥\d.]+$/.test(text);

/**
 * A value in a small box, styled by the server. Parts of its text can have their own colour: see
 * `parseTextRuns`.
 */
export function ApiStyledValue({ value, css }: ApiStyledValueProps) {
  const [box, { color = 'brand', ...font }] = parseCss2Style(css);
  const palette = usePalette(String(box.backgroundColor ?? 'white'));
  const text = String(value ?? '');
  const decoratedStyle: TextStyle = {
    textDecorationLine: decorations.find((one) => one === css?.textDecorationLine),
  };
  if (!text) return null;
  return (
    <View style={[styles.box, Boolean(box.backgroundColor) && styles.filled, box]}>
      <Text
        size={24}
        color={readableColor(String(color), palette)}
        family={isFigure(text, css) ? 'DINCondensed-Bold' : undefined}
        style={font}
      >
        {parseTextRuns(text).map((run, index) =>
          run.color || run.isDecorated ? (
            <Text
              key={index}
              color={run.color && readableColor(run.color, palette)}
              style={run.isDecorated && decoratedStyle}
            >
              {run.text}
            </Text>
          ) : (
            run.text
          ),
        )}
      </Text>
    </View>
  );
}
