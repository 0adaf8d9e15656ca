import { readable, useInk } from 'kovan-component/ground';
import { Column, Row } from 'kovan-component/layout';
import { TextButton } from 'kovan-component/TextButton';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle, getSize } from 'kovan-style/style';
import { timeIn } from 'kovan-util/date';
import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { AgreementReadRecord } from '@/stores/agreements/agreementService';

interface Look {
  info?: AgreementReadRecord;
  fontSize?: number;
  width?: number;
  height?: number;
  borderRadius?: number;
  style?: StyleProp<ViewStyle>;
  videos?: { url: string; title?: string }[];
  onImage?: () => void;
}

export interface ReadAtProps extends Look {
  title?: string;
  /** Leaves out the brackets around the title. */
  custom?: boolean;
  /** What the manager did then, in other words. */
  desc?: string;
  timeTextColor?: string;
  /** The text alone, without a card around it. */
  singleLine?: boolean;
  showBottomTitle?: boolean;
  contianerStyle?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

const styles = createStyle({
  card: { boxShadow: '0 2px 10px rgba(0,0,0,0.1)', overflow: 'hidden' },
});

const hasRecord = (info?: AgreementReadRecord) => Number(info?.id) > 0;
const agreed = '阅读上述内容并同意';

/** The blanks are two characters wide. A record without a time must not claim that it was now. */
const sentence = (time?: string, desc?: string) =>
  `\u3000\u3000您已${timeIn('于YYYY年MM月DD日 HH时mm分', time)} ${desc || agreed}`;

function Links({ videos = [], onImage, fontSize = 24 }: Look) {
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

interface FrameProps extends Look {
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

/** When the manager has read an agreement; nothing while he hasn't. */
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
  const ink = useInk(props.singleLine ? undefined : 'white');
  if (!hasRecord(info)) return null;
  const text = (
    <Column style={[styles.mtb8, props.contianerStyle]}>
      <Text size={fontSize} lineHeight={40} color={readable(timeTextColor, ink)}>
        {sentence(info?.agree_time || info?.created_time, desc)}
        {showBottomTitle && (
          <Text size={fontSize} lineHeight={40} color={ink.brandText}>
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

/** For agreements that are read twice. */
export function DoubleReadAt(props: Look) {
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
