import { balanced } from 'kovan-component/DialogCard';
import { Column, Row } from 'kovan-component/layout';
import { blockTaps } from 'kovan-component/overlay';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { links } from 'kovan-platform/links';
import { rootStore } from 'kovan-state/rootStore';
import { toastFail } from 'kovan-state/toast';
import { createStyle } from 'kovan-style/style';
import { withQuery } from 'kovan-util/encode';
import { ignoreFailure } from 'kovan-util/failure';
import { settings } from 'kovan-util/settings';
import type { ReactNode } from 'react';
import type { SlideProps } from './Slide';
import { Headline, Slide } from './Slide';

const styles = createStyle({
  promise: { paddingTop: 8, paddingBottom: 24 },
  card: { paddingHorizontal: 32, paddingTop: 32, paddingBottom: 8, gap: 32 },
  section: { gap: 8 },
  link: { minHeight: 120, borderTopWidth: 2, gap: 16 },
});

const body = { size: 28, lineHeight: 44, color: 'text2' } as const;
const strong = { bold: true, color: 'black' } as const;

const Section = ({ title, children }: { title: string; children: ReactNode }) => (
  <Column style={styles.section}>
    <Text {...strong} role="heading" size={32} lineHeight={46}>
      {title}
    </Text>
    {children}
  </Column>
);

async function openPage() {
  const address = withQuery(settings.playerAppPage, { utm_term: 'B端平台介绍重要阅读' });
  if (await links.canOpen(address)) await links.open(address);
  else toastFail('打开页面');
}

function openDownload({ actionLog }: SlideProps) {
  const { alert } = rootStore;
  // Ignore taps for a moment: a fast second tap would open the page again before the browser appears.
  blockTaps();
  actionLog(['查看重要阅读', '下载Kovan运动App']);
  ignoreFailure(
    alert
      .fetchWith('openDownload', { message: '正在打开中', callback: openPage })
      .catch((cause) => alert.rejectWith(cause)),
  );
}

/** Explains what the platform costs, and where the money for bookings goes. */
export const ReadingSlide = (props: SlideProps) => (
  <Slide picture={require('@/assets/introduction/reading.webp')}>
    <Headline center text="重要阅读" />
    <Text bold center size={30} lineHeight={46} color="white" style={styles.promise}>
      {'平台为场馆营业提供云机器人服务，\n致力于为场馆降低成本、提高收入。'}
    </Text>
    <Column color="white" borderRadius={16} style={styles.card}>
      <Section title="一、平台服务费">
        <Text {...body}>免费入驻、免费使用</Text>
      </Section>
      <Section title="二、平台免费为场馆提供智能硬件">
        <Text {...body}>硬件带来的新增收入，由平台按硬件投放时的平台政策参与分成。</Text>
        <Text {...body}>
          <Text {...strong}>注：</Text>
          没有硬件的场馆，其他免费服务照常使用。
        </Text>
      </Section>
      <Section title="三、场馆的接单收款">
        <Text {...body}>
          球友通过平台的
          <Text {...strong}>通用订场App【Kovan运动】</Text>
          订场，订场费不经过平台结算：球友用微信支付后，钱直接进入场馆自己的微信收款账户，入驻后即可设置（另有约定的除外）。
        </Text>
        <Text {...body} {...strong}>
          场馆自有的订场公众号或小程序也可接入平台。
        </Text>
      </Section>
      <Row centerV bcolor="underline" style={styles.link} onPress={() => openDownload(props)}>
        <Text size={28} lineHeight={44} color="brandText" style={[styles.flex, balanced]}>
          {'点此下载 '}
          <Text bold>球友端-通用订场App 【Kovan运动】</Text>
        </Text>
        <Icons name="next" size={32} color="brandText" />
      </Row>
    </Column>
  </Slide>
);
