import { useFocusEffect } from '@react-navigation/native';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { ignoreFailure } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useCallback, useEffect, useState } from 'react';
import { ModalPageWithMenu } from './ModalPageContainer';
import { robot } from './robot';
import { StepFrame } from './StepFrame';
import { template } from './template';
import { Walkthrough } from './Walkthrough';

/** The page of both walkthroughs. The route decides which one it shows. */
export default observer((screen: ScreenProps<'PlayerImportIntroPage'>) => {
  const plan = screen.route.name === template.name ? template : robot;
  const [walkthrough] = useState(() => new Walkthrough(plan));
  // biome-ignore lint/correctness/useExhaustiveDependencies: the import pages return here without a step
  useEffect(() => void ignoreFailure(walkthrough.open(getParam(screen, 'step'))), [walkthrough]);
  useFocusEffect(useCallback(() => void walkthrough.loadPlayers(), [walkthrough]));

  const step = plan.steps[walkthrough.step];
  return (
    <ModalPageWithMenu navigation={screen.navigation}>
      {step && (
        <StepFrame
          key={walkthrough.step}
          {...step.footer(walkthrough)}
          url={step.url}
          isShort={step.isShort}
          onBack={step.showBack === false ? undefined : walkthrough.goPrev}
        >
          <step.Text walkthrough={walkthrough} />
        </StepFrame>
      )}
    </ModalPageWithMenu>
  );
});
