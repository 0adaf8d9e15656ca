import { useEffect, useState } from 'react';
import { IntroManage, type IntroOptions } from './IntroManage';

/** The short tour of a screen: it plays what is there when it starts, and ends with the screen. */
export function useIntro(options: IntroOptions) {
  const [tour] = useState(() => {
    let manage: IntroManage | undefined;
    return {
      start() {
        if (manage?.isShowing()) return;
        manage = new IntroManage({ showStepNumber: false, canStop: true, ...options });
        manage.start();
      },
      stop: () => manage?.isShowing() && manage.stop(),
    };
  });
  useEffect(() => () => void tour.stop(), [tour]);
  return tour;
}
