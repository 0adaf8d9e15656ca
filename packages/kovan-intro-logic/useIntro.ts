import { useEffect, useState } from 'react';
import { IntroManage, type IntroOptions } from './IntroManage';

/**
 * Returns a short tour of the screen. It explains the controls that are on screen when it starts, and ends on
 * a tap or when the screen closes.
 */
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
