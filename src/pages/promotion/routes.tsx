import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { HeaderAction } from '@/components/screen/HeaderBar';
import { page } from '@/components/screen/page';
import type { OrderParams } from './materials/MaterialOrderPage';

const key = 'stadium-promotion';

const recordsButton = (
  <HeaderAction onPress={() => rootStore.nav.navigate('StadiumPublicityRecord')}>订制记录</HeaderAction>
);

/** Not a button: it only shows where players find the venue's licences in their app. */
const licencesLabel = (
  <Text size={28} color="text2Dark" style={styles.pr32}>
    经营资质
  </Text>
);

/**
 * Routes for promoting the venue. `key` is the permission that staff need. The pages for ordering materials
 * have no `key`, because all staff may order.
 */
export const promotionRoutes = {
  StadiumPublicityDetail: page<{ item: { url?: string } }>(
    () => import('./QrPicturePage'),
    '我的场馆专属宣传资料',
    {
      key,
      label: '场馆 - 我的场馆专属宣传资料',
      step: true,
      header: { fixedTitle: true },
    },
  ),
  StadiumRankingPage: page(() => import('./RankingPage'), '场馆城市排名', { key, label: '场馆 - 城市排名' }),
  StadiumPublicity: page(() => import('./materials/CataloguePage'), '场馆物料订制', {
    header: { right: recordsButton },
  }),
  StadiumPublicityOrder: page<OrderParams>(() => import('./materials/MaterialOrderPage'), '场馆物料订制', {
    step: true,
  }),
  StadiumPublicitySucceed: page(() => import('./materials/OrderedPage'), '场馆物料订制', { step: true }),
  StadiumPublicityRecord: page(() => import('./materials/RecordsPage'), '订制记录'),
  StadiumPublicityRecordDetail: page<OrderParams>(
    () => import('./materials/MaterialOrderPage'),
    '场馆物料订制',
    {
      step: true,
    },
  ),
  StadiumInfoSettingPreviewNew: page(() => import('./preview/HomePreviewPage'), '场馆首页预览', {
    key: '',
    label: '场馆预览',
    light: true,
    header: { right: licencesLabel },
  }),
};
