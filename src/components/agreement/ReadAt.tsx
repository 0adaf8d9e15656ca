import { Column, Row } from 'kovan-component/layout';
import { readableColor, usePalette } from 'kovan-component/palette';
import { TextButton } from 'kovan-component/TextButton';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle, getSize } from 'kovan-style/style';
import { formatTime } from 'kovan-util/date';
import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { AgreementReadRecord } from '@/stores/agreements/agreementService';

interface SharedProps {
  info?: AgreementReadRecord;
  fontSize?: number;
  width?: number;
  height?: number;
  borderRadius?: number;
  style?: StyleProp<ViewStyle>;
  videos?: { url: string; title?: string }[];
  onImage?: () => void;
}

export interface ReadAtProps extends SharedProps {
  title?: string;
  /** Leaves out the 《》 around the title. */
  custom?: boolean;
  /** Describes what the manager did, in place of "阅读上述内容并同意". */
  desc?: string;
  timeTextColor?: string;
  /** Shows only the text, without the white panel around it. */
  singleLine?: boolean;
  showBottomTitle?: boolean;
  contianerStyle?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

const styles = createStyle({
  card: { boxShadow: '0 2px 10px rgba(0,0,0,0.1)', overflow: 'hidden' },
});

const hasRecord = (info?: AgreementReadRecord) => Number(info?.id) > 0;
const defaultDesc = '阅读上述内容并同意';

/**
 * Returns the sentence that says when the manager agreed, indented by two characters. If `time` is missing,
 * the sentence mentions no time at all, rather than the current one.
 */
const sentence = (time?: string, desc?: string) =>
  `\u3000\u3000您已${formatTime('于YYYY年MM月DD日 HH时mm分', time)} ${desc || defaultDesc}`;

function Links({ videos = [], onImage, fontSize = 24 }: SharedProps) {
  const links = videos.map(({ url, title }) => ({
    text: title || '查看视频',
    open: () => rootStore.nav.navigate('VideoPage', { url }),
  }));
  if (onImage) links.unshift({ text: '图片查看', open: onImage });
  if (!links.length) return null;
  return (
    <Row right wrap>
      {links.map(({ text, open }, index) => (
        <TextButton key={index} size={fontSize} style={styles.ml24} onPress={open}>
          {text}
        </TextButton>
      ))}
    </Row>
  );
}

interface FrameProps extends SharedProps {
  children: ReactNode;
}

const Frame = ({ width = 750, height = 160, borderRadius = 0, style, children }: FrameProps) => (
  <Column
    color="white"
    width={width}
    borderRadius={borderRadius}
    style={[styles.card, { minHeight: getSize(height) }, height > 100 && [styles.plr36, styles.ptb36], style]}
  >
    {children}
  </Column>
);

/** Shows when the manager accepted an agreement. Renders nothing before that. */
export function ReadAt(props: ReadAtProps) {
  const {
    info,
    title = '',
    custom,
    desc,
    fontSize = 24,
    timeTextColor = 'black',
    showBottomTitle = true,
  } = props;
  const palette = usePalette(props.singleLine ? undefined : 'white');
  if (!hasRecord(info)) return null;
  const text = (
    <Column style={[styles.mtb8, props.contianerStyle]}>
      <Text size={fontSize} lineHeight={40} color={readableColor(timeTextColor, palette)}>
        {sentence(info?.agree_time || info?.created_time, desc)}
        {showBottomTitle && (
          <Text size={fontSize} lineHeight={40} color={palette.brandText}>
            {custom ? title : `《${title}》`}
          </Text>
        )}
      </Text>
      {props.children}
      <Links {...props} />
    </Column>
  );
  return props.singleLine ? text : <Frame {...props}>{text}</Frame>;
}

/** Like `ReadAt`, but for an agreement that the manager has accepted twice: shows both times. */
export function DoubleReadAt(props: SharedProps) {
  const { info } = props;
  if (!hasRecord(info)) return null;
  return (
    <Frame {...props}>
      {[info?.agree_time, info?.min_agree_time].filter(Boolean).map((time, index) => (
        <Text key={index} size={24} lineHeight={36} color="black">
          {sentence(time)}
        </Text>
      ))}
      <Links {...props} />
    </Frame>
  );
}
