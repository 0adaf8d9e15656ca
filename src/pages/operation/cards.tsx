import { OutlineButton } from 'kovan-component/ActionButton';
import { Card, type CardProps, Column, Row } from 'kovan-component/layout';
import { Skeleton } from 'kovan-component/Skeleton';
import { TextButton, touch } from 'kovan-component/TextButton';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { notice } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import type { ActionLog } from 'kovan-util/actionLog';
import { phoneText } from 'kovan-util/phone';
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { Amount, Figure } from '@/components/Amount';
import { openEntry } from '@/components/entry';
import { Arrow } from '@/components/list/Arrow';
import { MarketingEntryRow } from '@/pages/home/ai/MarketingEntryRow';
import { tilePropsOf } from '@/pages/home/manage/tileTable';
import {
  editVenue,
  entries,
  marketingEntries,
  openMarketingTool,
  orders,
  ordersTip,
  transferOut,
} from './entries';
import { businessTimes, cashOutName, cashOutText, isUnbound, pricesText } from './texts';

const styles = createStyle({
  card: { paddingHorizontal: 32, paddingBottom: 24 },
  head: { minHeight: 96, gap: 16 },
  line: { minHeight: 56, gap: 8 },
  tip: { paddingBottom: 16 },
  tools: { gap: 16 },
  row: { minHeight: 88, gap: 16 },
  balance: { paddingBottom: 24, gap: 16 },
});

interface SectionProps extends Omit<CardProps, 'right'> {
  title: string;
  /** Text beside the title that says what a tap on the card does. */
  link?: string;
  /** Button beside the title, for a card that can't be tapped as a whole. */
  right?: ReactNode;
  explain?: () => unknown;
}

const Section = ({ title, link, right, explain, children, ...card }: SectionProps) => (
  <Card color="white" style={styles.card} {...card}>
    <Row centerV spread style={styles.head}>
      <Row centerV>
        <Text bold size={36} color="black">
          {title}
        </Text>
        {explain && (
          <Row center style={touch} accessibilityLabel={`${title}，说明`} onPress={explain}>
            <Icons name="help" size={32} color="text2" />
          </Row>
        )}
      </Row>
      {right}
      {link && (
        <Row centerV style={styles.tools}>
          <Text size={28} color="text2">
            {link}
          </Text>
          <Arrow />
        </Row>
      )}
    </Row>
    {children}
  </Card>
);

const Line = ({ label, children }: { label: string; children?: ReactNode }) => (
  <Row style={styles.line}>
    <Text size={28} lineHeight={42} color="text2">
      {label}
    </Text>
    {children === undefined ? (
      <Skeleton width={280} height={28} style={styles.mt8} />
    ) : (
      <Text size={28} lineHeight={42} color="black" style={styles.flex}>
        {children || '未设置'}
      </Text>
    )}
  </Row>
);

/**
 * The venue's details as players see them. The opening hours, courts and prices come from the venue's
 * application, which `applyController` loads.
 */
export const VenueCard = observer(
  ({ isLoaded, actionLog }: { isLoaded?: boolean; actionLog?: ActionLog }) => {
    const { applyController: apply, stadium } = rootStore;
    const data = apply.isForVenue(stadium.info.id) ? apply.businessInfoModel.data : undefined;
    // Once the venue's application has loaded, show missing details as "not set" instead of as still loading.
    const detailText = (text?: string) => text ?? (isLoaded ? '' : undefined);
    return (
      <Section title="场馆管理" link="修改信息" onPress={() => editVenue(actionLog)}>
        <Line label="营业时间： ">{detailText(data && businessTimes(data.stadium_prices))}</Line>
        <Line label="片场数量： ">{detailText(data && `${data.ground_count}片`)}</Line>
        <Line label="片场价格： ">{detailText(data && pricesText(data.stadium_prices))}</Line>
        <Line label="订场电话： ">{phoneText(stadium.info.phone as string)}</Line>
      </Section>
    );
  },
);

export const OrdersCard = observer(() => {
  const { title, figures } = tilePropsOf('orders');
  return (
    <Section title={title} link="查看订单" onPress={() => openEntry(orders)}>
      <Text bold size={36} lineHeight={52} color="brandText" style={styles.tip}>
        {ordersTip()}
      </Text>
      <Row wrap>
        {figures.map(({ label, ...figure }) => (
          <Column key={label} width="50%" style={styles.tip}>
            <Text size={28} lineHeight={40} color="text2">
              {label}
            </Text>
            <Figure value={undefined} {...figure} />
          </Column>
        ))}
      </Row>
    </Section>
  );
});

export const MarketingCard = observer(() => {
  const { qrCode, material, posters, precision } = marketingEntries();
  return (
    <Section
      title="手动营销"
      right={<TextButton onPress={() => openMarketingTool(entries.aiPosters)}>AI馆专用海报</TextButton>}
    >
      <Column style={styles.tools}>
        {[
          [
            { title: '场馆专用二维码', entry: qrCode },
            { title: '场馆物料订制', entry: material },
          ],
          [
            { title: '聚合营销', entry: posters },
            { title: '精准营销', entry: precision },
          ],
        ].map((pair) => (
          <Row spread key={pair[0]!.title}>
            {pair.map((tool) => (
              <MarketingEntryRow key={tool.title} {...tool} onPress={openMarketingTool} />
            ))}
          </Row>
        ))}
      </Column>
    </Section>
  );
});

const explainAccount = () =>
  notice({
    title: '场馆账户',
    contentText:
      '订单结束后，微信/支付宝会将订单金额自动转到场馆账户，场馆账户中的金额可随时结算转出到场馆所绑定的收款账户。\n\n订场订单：打球结束即订单结束\n会员卡订单：购买成功即订单结束。',
    alertText: '知道了',
  });

/**
 * Shows how much money can be transferred out, and to which account. `balance` is `undefined` until it has
 * loaded, and null if the user isn't allowed to see it.
 */
export const AccountCard = observer(({ balance }: { balance?: number | null }) => {
  const { ai, user } = rootStore;
  const summary = ai.getFigure('settlement');
  const open = Number(summary?.settled_money) || 0;
  return (
    <Section
      title="场馆账户"
      explain={explainAccount}
      right={<TextButton onPress={() => openEntry(entries.transfers)}>转出记录</TextButton>}
    >
      <Row centerV spread style={styles.balance}>
        {balance === null ? (
          <Figure value="--" size={64} unit="元" color="brandText" />
        ) : (
          <Amount fen={balance} size={64} color="brandText" />
        )}
        <OutlineButton disabled={!summary} onPress={transferOut}>
          结算转出
        </OutlineButton>
      </Row>
      <Column height={2} color="underline" />
      <Row
        centerV
        spread
        style={styles.row}
        onPress={() =>
          openEntry({ to: 'ReceivePage', params: { total_fee: open, isEnd: false, title: '未结束订单' } })
        }
      >
        <Text size={28} color="text2">
          未结束订单
        </Text>
        <Row centerV style={styles.tools}>
          <Amount fen={summary && open} size={36} room={12} color="black" />
          <Arrow />
        </Row>
      </Row>
      <Row centerV style={styles.row} onPress={() => openEntry(entries.receiveSetting)}>
        {summary ? (
          <>
            <Icons name={summary.method === 2 ? 'alipay' : 'wechat_pay'} size={40} color="text2" />
            <Text size={28} color="text2">{`转出至${cashOutName(summary)}：`}</Text>
            <Text
              right
              size={28}
              lineHeight={40}
              color={isUnbound(summary) ? 'danger' : 'text2'}
              style={styles.flex}
            >
              {cashOutText(summary, user.info.wechat_nickname)}
            </Text>
          </>
        ) : (
          <Skeleton width={400} height={28} style={styles.flex} />
        )}
        <Arrow />
      </Row>
    </Section>
  );
});
