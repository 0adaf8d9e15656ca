import { contents } from 'kovan-intro-logic/contents';
import { Intro } from 'kovan-intro-logic/Intro';
import { rootStore } from 'kovan-state/rootStore';
import type { ReactNode } from 'react';
import { IntroCompleteCard } from './IntroLauncher';

interface TourStepProps {
  children: ReactNode;
}

const home = ['home', 'homeForce'];
/**
 * Shared by the steps that highlight the lower cards of the home screen. Scrolls down when such a step
 * begins, because a small window doesn't show these cards at first.
 */
const lowerCard = {
  group: home,
  callback: () => rootStore.homeRefresh.refs[0]?.list?.scrollTo({ y: 9999, animated: true }),
};
const my = ['my', 'myForce'];

/**
 * Highlights the menu button as the first step of the home tab's tour. The automatic tour (`home`) returns to
 * it at the end, with a closing card instead of the control bar; a replay (`homeForce`) doesn't.
 */
export const MenuTourStep = ({ children }: TourStepProps) => (
  <Intro group="home" step={9} label="菜单" content={<IntroCompleteCard />}>
    <Intro group={home} step={0} label="菜单" content={contents.HomeMyContent}>
      {children}
    </Intro>
  </Intro>
);

export const OrdersTourStep = ({ children }: TourStepProps) => (
  <Intro {...lowerCard} step={1} label="今日打球订单" content={contents.HomeBillTitleContent}>
    {children}
  </Intro>
);

export const ClubTourStep = ({ children }: TourStepProps) => (
  <Intro {...lowerCard} step={2} label="俱乐部" content={contents.HomeClubContent}>
    {children}
  </Intro>
);

export const BoardTourStep = ({ children }: TourStepProps) => (
  <Intro {...lowerCard} step={3} label="片场剩余情况" content={contents.HomeBookingBoardContent}>
    {children}
  </Intro>
);

/** Highlights the drawer's menu item that replays the guide. */
export const ReplayTourStep = ({ children }: TourStepProps) => (
  <Intro group="my" step={9} label="使用指引" content={<IntroCompleteCard type="my" />}>
    <Intro group={my} step={0} label="使用指引" content={contents.MyPlayGuideContent}>
      {children}
    </Intro>
  </Intro>
);
