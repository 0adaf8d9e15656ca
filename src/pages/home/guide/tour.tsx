import { contents } from 'kovan-intro-logic/contents';
import { Intro } from 'kovan-intro-logic/Intro';
import { rootStore } from 'kovan-state/rootStore';
import type { ReactNode } from 'react';
import { IntroCompleteCard } from './IntroLauncher';

interface LitProps {
  children: ReactNode;
}

const home = ['home', 'homeForce'];
/** The home's last cards, which a small window doesn't show at once. */
const low = {
  group: home,
  callback: () => rootStore.homeRefresh.refs[0]?.list?.scrollTo({ y: 9999, animated: true }),
};
const my = ['my', 'myForce'];

/** The way into the drawer. What plays by itself ends here, with a card: its last step has no bar. */
export const LitMenu = ({ children }: LitProps) => (
  <Intro group="home" step={9} label="菜单" content={<IntroCompleteCard />}>
    <Intro group={home} step={0} label="菜单" content={contents.HomeMyContent}>
      {children}
    </Intro>
  </Intro>
);

export const LitOrders = ({ children }: LitProps) => (
  <Intro {...low} step={1} label="今日打球订单" content={contents.HomeBillTitleContent}>
    {children}
  </Intro>
);

export const LitClub = ({ children }: LitProps) => (
  <Intro {...low} step={2} label="俱乐部" content={contents.HomeClubContent}>
    {children}
  </Intro>
);

export const LitBoard = ({ children }: LitProps) => (
  <Intro {...low} step={3} label="片场剩余情况" content={contents.HomeBookingBoardContent}>
    {children}
  </Intro>
);

/** The drawer's own entry of the guide. */
export const LitReplay = ({ children }: LitProps) => (
  <Intro group="my" step={9} label="使用指引" content={<IntroCompleteCard type="my" />}>
    <Intro group={my} step={0} label="使用指引" content={contents.MyPlayGuideContent}>
      {children}
    </Intro>
  </Intro>
);
