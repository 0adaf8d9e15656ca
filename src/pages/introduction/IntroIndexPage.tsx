import { HeaderShownContext } from '@react-navigation/elements';
import { BottomBar } from 'kovan-component/BottomBar';
import { Box } from 'kovan-component/Box';
import { raiseShield } from 'kovan-component/overlay';
import { SafeView } from 'kovan-component/SafeView';
import { Pager } from 'kovan-component/tabs/Pager';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { type ActionLog, log } from 'kovan-util/actionLog';
import { observer } from 'mobx-react-lite';
import { type ComponentType, useEffect, useState } from 'react';
import { askLogout } from '@/components/askLogout';
import { useWayBack } from '@/components/screen/useWayBack';
import { openApplication } from '@/stores/apply/openApplication';
import { IntroPageIndicator } from './IntroPageIndicator';
import { IntroSlideHeader } from './IntroSlideHeader';
import { OverviewSlide } from './OverviewSlide';
import { ReadingSlide } from './ReadingSlide';
import { RightsSlide } from './RightsSlide';
import { ServiceSlide } from './ServiceSlide';
import type { SlideProps } from './Slide';
import { services } from './services';
import { VideoSlide } from './VideoSlide';

export interface IntroParams {
  /** The platform has verified the manager's venue. */
  isRecognizationStadium: unknown;
  /** Only to look at: nothing is logged, and the way back leaves. */
  disabledActionLog: unknown;
  /** The last page closes the screen instead of opening an application. */
  hideApplyBtn: unknown;
}

/** Each with the label under which it is logged. */
const slides: [title: string, Slide: ComponentType<SlideProps>][] = [
  ['Kovan场馆', OverviewSlide],
  ...services.map((service): (typeof slides)[number] => [
    service.title,
    (props) => <ServiceSlide {...props} service={service} />,
  ]),
  ['查看重要阅读', ReadingSlide],
  ['查看知识产权保护', RightsSlide],
  ['客服视频介绍', VideoSlide],
];
const last = slides.length - 1;

/** A link gives texts. */
const isSet = (value: unknown) => Boolean(value) && value !== '0' && value !== 'false';

/** What the platform is, in eight slides, up to the application for a venue. */
export default observer((screen: ScreenProps<'IntroIndexPage'>) => {
  const params = getParams(screen);
  const isVerified = isSet(params.isRecognizationStadium);
  const isForLooking = isSet(params.disabledActionLog);
  const isClosing = isSet(params.hideApplyBtn);
  const { nav, stadium } = rootStore;
  const [at, setAt] = useState(0);

  const actionLog: ActionLog = (labels, more) => {
    if (isForLooking) return;
    log({ path: ['查看平台介绍', ...labels], stadium_type: isVerified ? '已核实' : '未核实', ...more });
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for every opening
  useEffect(() => void actionLog([]), []);

  function show(next: number) {
    if (next === at) return;
    setAt(next);
    // Its button comes to lie where the finger may still be turning pages.
    if (next === last) raiseShield();
    if (next > 0) actionLog([slides[next]![0]]);
  }
  function back() {
    if (at > 0) show(at - 1);
    // A link opens it over the home, which nobody has to sign out for.
    else if (isForLooking || !nav.isSingleStack) nav.goBack();
    else askLogout();
  }
  useWayBack(screen.navigation, back);

  const foot =
    at < last ? (
      <IntroPageIndicator
        page={at + 1}
        total={slides.length}
        onPrev={() => show(at - 1)}
        onNext={() => show(at + 1)}
      />
    ) : (
      <BottomBar
        text={isClosing ? '关闭' : '申请入驻'}
        busy={stadium.loading('openApplication')}
        onPress={() => (isClosing ? nav.goBack() : openApplication(0, undefined, { fromIntro: true }))}
      />
    );
  return (
    <>
      <IntroSlideHeader onBack={back} actionLog={actionLog} />
      <HeaderShownContext value>
        <SafeView
          back
          onBackPress={() => {
            back();
            return true;
          }}
          bottomBar={foot}
        >
          <Pager index={at} onIndex={show}>
            {slides.map(([title, Slide]) => (
              <Box key={title} flex role="group" aria-label={title}>
                <Slide actionLog={actionLog} isVerified={isVerified} />
              </Box>
            ))}
          </Pager>
        </SafeView>
      </HeaderShownContext>
    </>
  );
});
