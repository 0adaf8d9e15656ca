import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';
import { FigureTile } from '../FigureTile';
import { numbersOf } from '../look';
import { entries } from './entries';

export const LeftTiles = observer(() => {
  const { known, groundBill, aiAnalysis } = rootStore.homeStadiumManager;
  const bills = numbersOf<Exclude<keyof typeof groundBill, 'has_new'>>(known('groundBill'));
  const analysis = known('aiAnalysis');
  return (
    <>
      <FigureTile
        title="订单管理"
        note="查询、筛选、汇总"
        entry={entries.orders}
        height={500}
        hasNews={Boolean(groundBill.has_new)}
        figures={[
          { label: '今日合计', value: bills('today_count'), unit: '单' },
          { label: '今日取消', value: bills('today_cancel'), unit: '单' },
          { label: '本月累计', value: bills('month_count'), unit: '单' },
          { label: '本月取消', value: bills('month_cancel'), unit: '单' },
        ]}
      />
      <FigureTile
        title="团建包场"
        note="培训机构、团体客户订场"
        entry={entries.blocks}
        figures={[{ label: '包场', value: numbersOf(known('stadiumBlock'))('total'), unit: '个' }]}
      />
      <FigureTile
        title="场馆管理"
        note="场馆、线上接单详情页设置"
        entry={entries.venue}
        figures={[
          {
            label: '场馆公告',
            value: numbersOf(known('stadium'))('announce_no_update_days'),
            unit: '天未更新',
          },
        ]}
      />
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
  const { known, stadiumSale } = rootStore.homeStadiumManager;
  const training = numbersOf(known('stadiumTrain'));
  const strings = numbersOf(known('stadiumSale'));
  const restrings = Number(stadiumSale.status) === 1;
  const income = '本月营业收入累计';
  return (
    <>
      {rootStore.stadium.IsLimitAI() ? (
        <FigureTile title="财务机器人" tone="closedBrand" figures={[{ label: income, fen: 0 }]} />
      ) : (
        <FigureTile
          title="财务机器人"
          note="自动记账、AI经营分析"
          tone="brand"
          entry={entries.finance}
          figures={[{ label: income, fen: numbersOf(known('finance'))('total') }]}
        />
      )}
      <FigureTile
        title="培训管理"
        note="学员管理、线上招生发布"
        entry={entries.training}
        figures={[
          { label: '培训机构', value: training('total'), unit: '个' },
          { label: '学员总数', value: training('trainee'), unit: '人' },
          { label: '已发布招生', value: training('publish'), unit: '条' },
        ]}
      />
      <FigureTile
        title="绑线管理"
        note="绑线服务 绑线柜管理"
        tone={restrings ? 'plain' : 'closed'}
        entry={restrings ? entries.restringing : entries.closedRestringing}
        figures={[
          { label: '本月累计', value: strings('month_count'), unit: '单' },
          { label: '今日合计', value: strings('today_count'), unit: '单' },
        ]}
      />
      <FigureTile
        title="账号管理"
        note="新增子账号、权限配置"
        entry={entries.staff}
        figures={[{ label: '子账号', value: numbersOf(known('stadiumMember'))('total'), unit: '个' }]}
      />
      <FigureTile
        title="场馆城市排名"
        note="刷新提升场馆排名"
        entry={entries.ranking}
        figures={[{ label: '今日访问', value: numbersOf(known('stadium'))('today_access'), unit: '人次' }]}
      />
    </>
  );
});
