import { HeaderShownContext } from '@react-navigation/elements';
import { BottomBar } from 'kovan-component/BottomBar';
import { Box } from 'kovan-component/Box';
import { blockTaps } from 'kovan-component/overlay';
import { SafeView } from 'kovan-component/SafeView';
import { Pager } from 'kovan-component/tabs/Pager';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { type ActionLog, log } from 'kovan-util/actionLog';
import { observer } from 'mobx-react-lite';
import { type ComponentType, useEffect, useState } from 'react';
import { askLogout } from '@/components/askLogout';
import { useOnGoBack } from '@/components/screen/useOnGoBack';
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
  /** Whether the platform has verified the manager's venue. */
  isRecognizationStadium: unknown;
  /**
   * Whether the introduction is only for viewing. If so, nothing is logged, and going back from the first
   * slide closes the screen instead of offering to sign out.
   */
  disabledActionLog: unknown;
  /**
   * Whether the last slide's button closes the screen instead of opening the form for joining the platform.
   */
  hideApplyBtn: unknown;
}

/** The slides, each with its label for the action log. */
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

/** Whether a parameter is set. In links, parameters are strings, so "0" and "false" mean that it isn't. */
const isSet = (value: unknown) => Boolean(value) && value !== '0' && value !== 'false';

/** Introduces the platform in eight slides. The last one leads to the form for joining it. */
export default observer((screen: ScreenProps<'IntroIndexPage'>) => {
  const params = getParams(screen);
  const isVerified = isSet(params.isRecognizationStadium);
  const isViewOnly = isSet(params.disabledActionLog);
  const hasCloseButton = isSet(params.hideApplyBtn);
  const { nav, stadium } = rootStore;
  const [index, setIndex] = useState(0);

  const actionLog: ActionLog = (labels, more) => {
    if (isViewOnly) return;
    log({ path: ['查看平台介绍', ...labels], stadium_type: isVerified ? '已核实' : '未核实', ...more });
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for every opening
  useEffect(() => void actionLog([]), []);

  function show(next: number) {
    if (next === index) return;
    setIndex(next);
    // Ignore taps for a moment: the last slide's button appears where the user may still be tapping to turn
    // pages.
    if (next === last) blockTaps();
    if (next > 0) actionLog([slides[next]![0]]);
  }
  function back() {
    if (index > 0) show(index - 1);
    // If a link has opened this screen on top of the home screen, goes back there instead of signing out.
    else if (isViewOnly || !nav.isSingleStack) nav.goBack();
    else askLogout();
  }
  useOnGoBack(screen.navigation, back);

  const bottomBar =
    index < last ? (
      <IntroPageIndicator
        page={index + 1}
        total={slides.length}
        onPrev={() => show(index - 1)}
        onNext={() => show(index + 1)}
      />
    ) : (
      <BottomBar
        text={hasCloseButton ? '关闭' : '申请入驻'}
        busy={stadium.loading('openApplication')}
        onPress={() => (hasCloseButton ? nav.goBack() : openApplication(0, undefined, { fromIntro: true }))}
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
          bottomBar={bottomBar}
        >
          <Pager index={index} onIndexChange={show}>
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
