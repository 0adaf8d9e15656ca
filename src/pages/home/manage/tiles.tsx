import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';
import { numbersOf } from '@/components/Amount';
import { FigureTile } from '../FigureTile';
import { TabTourStep } from '../guide/tabTours';
import { entries } from './entries';
import { tilePropsOf } from './tileTable';

export const LeftTiles = observer(() => {
  const { getFigure, aiAnalysis } = rootStore.homeStadiumManager;
  const analysis = getFigure('aiAnalysis');
  return (
    <>
      <TabTourStep of="orders">
        <FigureTile {...tilePropsOf('orders')} entry={entries.orders} />
      </TabTourStep>
      <FigureTile {...tilePropsOf('blocks')} entry={entries.blocks} />
      <TabTourStep of="venue">
        <FigureTile
          title="场馆管理"
          note="场馆、线上接单详情页设置"
          entry={entries.venue}
          figures={[
            {
              label: '场馆公告',
              value: numbersOf(getFigure('stadium'))('announce_no_update_days'),
              unit: '天未更新',
            },
          ]}
        />
      </TabTourStep>
      <FigureTile
        title="AI经营分析"
        note="自动生成月经营分析报告"
        entry={entries.analysis}
        figures={[{ label: aiAnalysis.title, value: analysis && (analysis.value ?? '') }]}
      />
    </>
  );
});

export const RightTiles = observer(() => {
  const { getFigure, stadiumSale } = rootStore.homeStadiumManager;
  const offersRestringing = Number(stadiumSale.status) === 1;
  const income = '本月营业收入累计';
  return (
    <>
      <TabTourStep of="finance">
        {rootStore.stadium.IsLimitAI() ? (
          <FigureTile title="财务机器人" tone="closedBrand" figures={[{ label: income, fen: 0 }]} />
        ) : (
          <FigureTile
            title="财务机器人"
            note="自动记账、AI经营分析"
            tone="brand"
            entry={entries.finance}
            figures={[{ label: income, fen: numbersOf(getFigure('finance'))('total') }]}
          />
        )}
      </TabTourStep>
      <FigureTile {...tilePropsOf('training')} entry={entries.training} />
      <FigureTile
        {...tilePropsOf('restringing')}
        tone={offersRestringing ? 'plain' : 'closed'}
        entry={offersRestringing ? entries.restringing : entries.closedRestringing}
      />
      <FigureTile
        title="账号管理"
        note="新增子账号、权限配置"
        entry={entries.staff}
        figures={[{ label: '子账号', value: numbersOf(getFigure('stadiumMember'))('total'), unit: '个' }]}
      />
      <FigureTile {...tilePropsOf('ranking')} entry={entries.ranking} />
    </>
  );
});
