import { Card, Center, Column, Positioned, Row } from 'kovan-component/layout';
import { Seal } from 'kovan-component/Seal';
import { Text } from 'kovan-component/text';
import { type GlyphName, Icons } from 'kovan-icon/Icons';
import { rootStore } from 'kovan-state/rootStore';
import { colors } from 'kovan-style/colors';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { ManagerAvatar } from './ManagerAvatar';

const grey = { colors: [colors.bg, colors.btnDisabled] };
const red = { horizontal: true, colors: [colors.danger, colors.dangerPressed] };
const yellow = { horizontal: true, colors: ['#FFD84D', colors.brand] };

const styles = createStyle({
  frame: { paddingHorizontal: 16, paddingBottom: 16 },
  card: { padding: 32 },
  manager: { padding: 24, gap: 20 },
  name: { flexShrink: 1 },
  offer: { paddingHorizontal: 20, gap: 12 },
  stamp: { top: 0, right: 120, opacity: 0.3 },
});

const Offer = ({ icon, text }: { icon: GlyphName; text: string }) => (
  <Row centerV width={300} height={112} borderRadius={16} color="bg" style={styles.offer}>
    <Icons name={icon} size={40} color="brandText" />
    <Text size={28} color="black" style={styles.flex}>
      {text}
    </Text>
    <Icons name="arrow_right" size={24} color="hint" />
  </Row>
);

const Manager = observer(() => (
  <Row centerV borderRadius={16} color="bg" style={styles.manager}>
    <ManagerAvatar size={90} />
    <Column flex>
      <Row centerV>
        <Text bold size={30} color="black" numberOfLines={1} style={styles.name}>
          {rootStore.stadium.info.manager_name || '热心馆长'}
        </Text>
        <Center height={36} borderRadius={8} gradient={red} style={[styles.plr8, styles.ml12]}>
          <Text size={24} color="white">
            馆长
          </Text>
        </Center>
      </Row>
      <Text size={26} color="text2" style={styles.mt8}>
        你有2位球友现在正在我这打球哦～
      </Text>
    </Column>
  </Row>
));

/** An example of the venue's card on the home screen of the players' app. */
export const ManagerCardExample = observer(() => (
  <Card gradient={grey} style={styles.frame}>
    <Row centerV height={88} style={styles.plr16}>
      <Text bold size={28} color="black">
        场景示例：
      </Text>
      <Text size={26} color="text2">
        用于球友端首页场馆卡位展示
      </Text>
    </Row>
    <Column spread height={586} borderRadius={16} color="white" style={styles.card}>
      <Row centerV height={64}>
        <Text bold size={38} color="black" numberOfLines={1} style={styles.flex}>
          {rootStore.stadium.name}
        </Text>
        <Icons name="nav" size={40} color="brandText" style={styles.mlr24} />
        <Icons name="phone" size={40} color="brandText" />
      </Row>
      <Manager />
      <Row spread>
        <Offer icon="team" text="场馆俱乐部" />
        <Offer icon="school" text="培训招生" />
      </Row>
      <Center width={620} height={96} borderRadius={48} gradient={yellow}>
        <Text bold size={36} color="black">
          订场
        </Text>
      </Center>
      <Positioned aria-hidden style={styles.stamp}>
        <Seal
          text="示例"
          outerWidth={250}
          innerWidth={214}
          textSize={64}
          outerColor="danger"
          innerColor="danger"
          textColor="danger"
        />
      </Positioned>
    </Column>
  </Card>
));
