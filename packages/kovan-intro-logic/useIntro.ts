import { useEffect, useState } from 'react';
import { IntroManage, type IntroOptions } from './IntroManage';

/** The short tour of a screen: it plays what is there when it starts, and ends with a tap or with the screen. */
export function useIntro(options: IntroOptions) {
  const [tour] = useState(() => {
    let manage: IntroManage | undefined;
    return {
      start() {
        if (manage?.isShowing()) return;
        manage = new IntroManage({ showStepNumber: false, onContentPress() {}, ...options });
        manage.start();
      },
      stop: () => manage?.isShowing() && manage.stop(),
    };
  });
  useEffect(() => () => void tour.stop(), [tour]);
  return tour;
}
