import { readable, useInk } from 'kovan-component/ground';
import { Text } from 'kovan-component/text';
import { colors } from 'kovan-style/colors';
import { createStyle } from 'kovan-style/style';
import { type TextStyle, View } from 'react-native';
import type { ApiRowCss } from '@/stores/orders/detailTypes';
import { parseCss2Style } from './css';
import { runsOf } from './runs';

interface ApiStyledValueProps {
  value?: string | number;
  css?: ApiRowCss | null;
}

const styles = createStyle({
  box: { flexShrink: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: colors.white },
  filled: { paddingHorizontal: 12, borderRadius: 8 },
});

const decorations = ['underline', 'line-through', 'underline line-through'] as const;

/** A large sum is set like the app's own figures. */
const isFigure = (text: string, css?: ApiRowCss | null) =>
  Number(css?.size) >= 40 && /^[-+¥\d.]+$/.test(text);

/** A value in a small box, with the coloured runs that its text carries. */
export function ApiStyledValue({ value, css }: ApiStyledValueProps) {
  const [box, { color = 'brand', ...font }] = parseCss2Style(css);
  const ink = useInk(String(box.backgroundColor ?? 'white'));
  const text = String(value ?? '');
  const marked: TextStyle = {
    textDecorationLine: decorations.find((one) => one === css?.textDecorationLine),
  };
  if (!text) return null;
  return (
    <View style={[styles.box, Boolean(box.backgroundColor) && styles.filled, box]}>
      <Text
        size={24}
        color={readable(String(color), ink)}
        family={isFigure(text, css) ? 'DINCondensed-Bold' : undefined}
        style={font}
      >
        {runsOf(text).map((run, index) =>
          run.color || run.isMarked ? (
            <Text key={index} color={run.color && readable(run.color, ink)} style={run.isMarked && marked}>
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
