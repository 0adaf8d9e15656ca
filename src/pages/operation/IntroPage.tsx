import { ActionButton } from 'kovan-component/ActionButton';
import { HtmlContent } from 'kovan-component/html/HtmlContent';
import { Card, Column, Row } from 'kovan-component/layout';
import { SafeView } from 'kovan-component/SafeView';
import { Skeleton } from 'kovan-component/Skeleton';
import { Status } from 'kovan-component/Status';
import { FailureBar } from 'kovan-component/states';
import { Tabs } from 'kovan-component/tabs/Tabs';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { useRequest } from 'kovan-state/useRequest';
import { createStyle } from 'kovan-style/style';
import { toYuan } from 'kovan-util/money';
import { observer } from 'mobx-react-lite';
import { type ReactNode, useState } from 'react';
import { ScrollView } from 'react-native';
import { operationService } from '@/stores/operation/operationService';
import { buySubscription, isBuying } from './subscription';
import { ValidityCard } from './ValidityCard';

const styles = createStyle({
  card: { marginTop: 16, marginBottom: 24, paddingHorizontal: 32, paddingVertical: 32, gap: 24 },
  way: { padding: 24, gap: 12 },
  head: { minHeight: 44 },
  feature: { height: 500 },
  text: { padding: 24 },
});

const Heading = ({ text }: { text: string }) => (
  <Text bold role="heading" size={36} lineHeight={52} color="black">
    {text}
  </Text>
);

interface PurchaseOptionProps {
  title: string;
  badge?: ReactNode;
  text: string;
  children?: ReactNode;
}

const PurchaseOption = ({ title, badge, text, children }: PurchaseOptionProps) => (
  <Column color="bg" borderRadius={16} style={styles.way}>
    <Row centerV spread style={styles.head}>
      <Text bold size={32} color="black">
        {title}
      </Text>
      {badge}
    </Row>
    <Text size={28} lineHeight={44} color="text2">
      {text}
    </Text>
    {children}
  </Column>
);

/** Introduces the management system, with a tab for each feature. */
function Features() {
  const { data, loading, failure, reload } = useRequest(() => operationService.getFeatures(), [], {
    quiet: true,
  });
  const [index, setIndex] = useState(0);
  const features = data ?? [];
  if (failure) return <FailureBar text={failure.message} onRetry={reload} />;
  if (loading) return <Skeleton width="100%" height={500} />;
  if (!features.length) return null;
  return (
    <>
      <Heading text="快速了解系统" />
      <ScrollView horizontal showsHorizontalScrollIndicator={false}>
        <Tabs
          tabs={features.map(({ title }, at) => title || `功能${at + 1}`)}
          index={index}
          onChange={setIndex}
        />
      </ScrollView>
      <Column color="bg" borderRadius={16} style={styles.feature}>
        <ScrollView key={index} nestedScrollEnabled contentContainerStyle={styles.text}>
          <HtmlContent html={features[index]?.content} />
        </ScrollView>
      </Column>
    </>
  );
}

/** Explains the management system, which a venue gets together with robots or for a monthly fee. */
export default observer(function IntroPage() {
  const { stadium } = rootStore;
  const { isUnRechargedStadiumManage: isNew } = stadium;
  const fee = stadium.IsLimitAI() ? 30_000 : 100_000;
  return (
    <SafeView scrollable bottomBar={<ValidityCard hideRecharge={isNew} />}>
      <Card color="white" style={styles.card}>
        <Heading text="使用方式" />
        <PurchaseOption
          title="方式一"
          badge={<Status kind="now">推荐</Status>}
          text="若您已安装AI机器人，可免费使用该经营管理系统，无需再单独购买！"
        />
        <PurchaseOption
          title="方式二"
          text={`不安装AI机器人，可独立使用该系统，服务费为${toYuan(fee)}元/月。`}
        >
          <ActionButton
            kind={isNew ? 'main' : 'outline'}
            busy={isBuying()}
            style={styles.mt12}
            onPress={() => buySubscription(fee)}
          >
            立即购买
          </ActionButton>
        </PurchaseOption>
        <Features />
      </Card>
    </SafeView>
  );
});
