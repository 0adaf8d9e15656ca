import { Card, Round } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { sendChange } from 'kovan-state/alerts';
import { currentScope } from 'kovan-state/scope';
import { defaultLoadingText, openLoading } from 'kovan-state/toast';
import { createStyle } from 'kovan-style/style';
import { log } from 'kovan-util/actionLog';
import { CardPage } from '@/components/form/FormPage';
import { promotionService } from '@/stores/promotion/promotionService';

const styles = createStyle({
  card: { paddingVertical: 96 },
  words: { padding: 32, gap: 16 },
});

const reasons = [
  '每一次刷新，将提升您的场馆 (所在城市) 排名，刷新次数越多排名越靠前；',
  '场馆排名的好处：提升场馆的曝光率，增加球友订场的场馆选择机会，获得更多球友。',
];

let tapCount = 0;

/**
 * Sends a request for every tap. Each one has a unique action name, because a second action with the same
 * name would be ignored while the first is running.
 */
async function refresh() {
  log({ path: ['运营功能', '刷新城市排名'] });
  openLoading(defaultLoadingText, undefined, 15, false);
  await sendChange(`promotion.refresh ${++tapCount}`, {
    send: () => promotionService.getRankAdded(currentScope().venue),
    successText: '刷新成功',
  });
}

/** Lets the manager move the venue up in its city's ranking, which players see. */
export default () => (
  <CardPage>
    <Card center color="white" style={styles.card}>
      <Round center width={280} height={280} color="brand" accessibilityLabel="刷新" onPress={refresh}>
        <Icons name="refresh" size={160} color="black" />
      </Round>
    </Card>
    <Card color="surfaceDark" style={styles.words}>
      {reasons.map((text) => (
        <Text key={text} size={28} lineHeight={44} color="white">
          {text}
        </Text>
      ))}
    </Card>
  </CardPage>
);
