import { Intro } from 'kovan-intro-logic/Intro';
import { rootStore } from 'kovan-state/rootStore';
import { getSize } from 'kovan-style/units';
import { type ReactNode, useRef } from 'react';
import { IntroCompleteCard } from './IntroLauncher';

interface TourStep {
  /** Key of the tour that the step belongs to. */
  key: string;
  /** Index of the tab among the home screen's pages. */
  slot: number;
  step: number;
  label: string;
  content: string;
  /**
   * Only set for the last step of a tour: the closing card that follows it if the tour started automatically.
   * The card has its own button, because the tour's control bar is hidden by then.
   */
  end?: 'stadium_manager' | 'ai_stadium';
}

const manager = { key: 'stadiumManager', slot: 2 };
const ai = { key: 'aihome', slot: 1 };

/** Controls highlighted in the tours of the AI tab and the management tab. */
const tourSteps = {
  orders: { ...manager, step: 0, label: '订单管理', content: '在这里查询、筛选和汇总订单' },
  finance: { ...manager, step: 1, label: '财务机器人', content: '机器人自动记账，收入一目了然' },
  venue: {
    ...manager,
    step: 2,
    label: '场馆管理',
    end: 'stadium_manager',
    content: '场馆信息和线上接单在这里设置',
  },
  hours: { ...ai, step: 0, label: '今日营业时间', content: '今天什么时候营业，在这里看' },
  marketing: { ...ai, step: 1, label: 'AI球友营销', content: '机器人招揽球友的成果都在下面' },
  guard: {
    ...ai,
    step: 2,
    label: 'AI场馆值守',
    end: 'ai_stadium',
    content: '摄像头、大门和灯光都在下面控制',
  },
} as const satisfies Record<string, TourStep>;

/**
 * Highlights its children in the tour of their tab, and scrolls to them when their step begins. Must be a
 * direct child of the tab's scrolling content.
 */
export function TabTourStep({ of, children }: { of: keyof typeof tourSteps; children: ReactNode }) {
  const { key, slot, end, ...part }: TourStep = tourSteps[of];
  const top = useRef(0);
  const scrollIntoView = () =>
    rootStore.homeRefresh.refs[slot]?.list?.scrollTo({ y: top.current - getSize(240), animated: true });
  return (
    <Intro
      {...part}
      group={[key, `${key}Force`]}
      callback={scrollIntoView}
      measureCallback={({ y }) => {
        top.current = y;
      }}
    >
      {end ? (
        <Intro group={key} step={9} label={part.label} content={<IntroCompleteCard type={end} />}>
          {children}
        </Intro>
      ) : (
        children
      )}
    </Intro>
  );
}
