import { BottomBar } from 'kovan-component/BottomBar';
import { Center, Column, Row } from 'kovan-component/layout';
import type { SafeViewHandle } from 'kovan-component/SafeView';
import { touch } from 'kovan-component/TextButton';
import { Text } from 'kovan-component/text';
import { Checkbox } from 'kovan-component/toggles';
import { Illustration } from 'kovan-icon/Illustration';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { markHandled } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { type ReactNode, useRef } from 'react';
import { CardPage, Group } from '@/components/form/FormPage';
import { stadiumSettingApi } from '@/stores/venue/stadiumSettingApi';

const skills = [
  ['球友集合', '用户订好场，Kiko会将本场的球友集合在一个群，为本场球局提供服务和参与互动，做好客情。'],
  ['智能组局', '通过AI引擎分析用户打球特征，Kiko会作为发起人订场组织打球，提高用户打球频率。'],
  [
    '低峰促销',
    'Kiko会根据场馆的高低峰时段特点找出价格敏感的人群，制定价格促销策略并实施营销，增加低峰时段的订场订单',
  ],
  ['未知技能', '具有深度学习能力的Kiko云机器人，技能会越来越多，我们共同期待吧！'],
];
const agreeFirstText = '请先同意协议';

const styles = createStyle({
  section: { paddingHorizontal: 32, paddingVertical: 16, gap: 8 },
  terms: { marginHorizontal: 16, paddingHorizontal: 32, paddingVertical: 24 },
});

const BodyText = ({ text }: { text?: string }) => (
  <Text size={28} lineHeight={44} color="text2">
    {text}
  </Text>
);

interface SectionProps {
  title: string;
  text?: string;
  children?: ReactNode;
}

const Section = ({ title, text, children }: SectionProps) => (
  <Column style={styles.section}>
    <Text bold role="heading" size={32} lineHeight={48} color="black">
      {title}
    </Text>
    {text && <BodyText text={text} />}
    {children}
  </Column>
);

async function activateRobot() {
  const { ai, nav, stadium } = rootStore;
  await ai.sendChange('openKoRobot', {
    message: '正在开通中',
    send: () => stadiumSettingApi.postStadiumKikoRobotToggle(stadium.info.id, 1),
    reload: () => stadium.fetchStadiumPureInfo(stadium.info.id),
  });
  stadium.updateAttr({ enable_kiko: 1, setting: { ...stadium.info.setting!, kiko_robot: 1 } });
  nav.goBack();
  ai.openKoRobotOpenSuccess();
}

/** Introduces the assistant robot, with the terms for activating it. */
export default observer(function RobotAgreePage() {
  const { ai, stadium } = rootStore;
  const terms = String(stadium.info.detail?.kiko_rate_desc ?? '');
  const isAgreed = ai.KoRobotOpenAgree;
  const page = useRef<SafeViewHandle>(null);
  function scrollToCheckbox() {
    page.current?.scrollToEnd();
    ai.rejectWith(agreeFirstText);
  }
  return (
    <CardPage
      ref={page}
      bottomBar={
        <BottomBar
          text="确认"
          busy={ai.loading('openKoRobot')}
          missing={!isAgreed && agreeFirstText}
          onMissing={scrollToCheckbox}
          onPress={() => markHandled(activateRobot())}
        />
      }
    >
      <Center style={styles.pt16}>
        <Text bold role="heading" size={48} lineHeight={72} color="white">
          Kiko云机器人
        </Text>
        <Illustration name="robot" width={260} />
      </Center>
      <Group>
        <Section title="形态" text="App的方式安装于用户端" />
        <Section title="技能">
          {skills.map(([name, description]) => (
            <Column key={name}>
              <Text bold={500} size={28} lineHeight={48} color="black">
                {name}
              </Text>
              <BodyText text={description} />
            </Column>
          ))}
        </Section>
        <Section title="生产力" text="提高用户打球频率来增加订场订单" />
      </Group>
      <Row
        centerV
        accessibilityRole="checkbox"
        aria-checked={isAgreed}
        accessibilityLabel={terms || '同意协议'}
        style={[touch, styles.terms]}
        onPress={ai.toggleKoRobotOpenAgree}
      >
        <Checkbox enable={isAgreed} />
        <Text size={28} lineHeight={42} color="brand" style={[styles.flex, styles.ml16]}>
          {terms}
        </Text>
      </Row>
    </CardPage>
  );
});
