import { Center, Column, Row, SizedBox } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { type GlyphName, Icons } from 'kovan-icon/Icons';
import { createStyle } from 'kovan-style/style';
import type { StyleProp, TextStyle } from 'react-native';
import { Tag24hour, TagActionRegcore, TagAI, TagAIService, TagUnattended } from './aiTags';

interface NameAddrProps {
  name?: string;
  nameStyle?: StyleProp<TextStyle>;
  addr?: string;
  /** In metres. */
  distance?: number;
  locationVisible?: boolean;
  mobileVisible?: boolean;
  onNav?: () => unknown;
  onTel?: () => unknown;
  isAI?: boolean;
  /** Whether to show a line below the block. */
  line?: boolean;
  width?: number;
}

const styles = createStyle({
  head: { minHeight: 88 },
  name: { flex: 1 },
  addr: { flexShrink: 1 },
  tags: { gap: 8, marginTop: 16 },
});

const fading = { colors: ['rgba(220, 220, 220, 0)', '#DCDCDC', 'rgba(220, 220, 220, 0)'] };

interface ActionProps {
  icon: GlyphName;
  text: string;
  onPress?: () => unknown;
}

/** An icon button, or only the icon if there is no `onPress`. */
const Action = ({ icon, text, onPress }: ActionProps) => (
  <Center width={88} height={88} {...(onPress && { onPress, accessibilityLabel: text })}>
    <Icons name={icon} size={40} color="brandText" />
  </Center>
);

/** A venue's name and address, with buttons to navigate there and to call. */
export const NameAddr = ({
  name = '',
  nameStyle,
  addr = '',
  distance = 0,
  locationVisible = false,
  mobileVisible = false,
  onNav,
  onTel,
  isAI = false,
  line = true,
  width = 622,
}: NameAddrProps) => (
  <Column width={width}>
    <Row spread centerV style={styles.head}>
      <Text size={32} bold color="black" numberOfLines={2} style={[styles.name, nameStyle]}>
        {name}
      </Text>
      {locationVisible && <Action icon="nav" text="导航" onPress={onNav} />}
      {locationVisible && mobileVisible && <SizedBox width={2} height={48} gradient={fading} />}
      {mobileVisible && <Action icon="phone" text="电话" onPress={onTel} />}
    </Row>
    {(locationVisible || addr !== '') && (
      <Row centerV>
        <Text size={24} color="text2" style={styles.addr}>
          {addr}
        </Text>
        {locationVisible && (
          <>
            <Icons name="marker" size={24} color="text2" style={addr !== '' && styles.ml16} />
            <Text size={24} color="text2">
              {(distance / 1000).toFixed(2)}km
            </Text>
          </>
        )}
      </Row>
    )}
    {isAI && (
      <Row style={styles.tags}>
        <TagAI />
        <Tag24hour />
        <TagUnattended />
        <TagActionRegcore />
        <TagAIService />
      </Row>
    )}
    {line && <SizedBox height={1} color="underline" style={styles.mt24} />}
  </Column>
);
