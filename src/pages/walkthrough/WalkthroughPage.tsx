import { useFocusEffect } from '@react-navigation/native';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { quietly } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useCallback, useEffect, useState } from 'react';
import { ModalPageWithMenu } from './ModalPageContainer';
import { robot } from './robot';
import { StepFrame } from './StepFrame';
import { template } from './template';
import { Walkthrough } from './Walkthrough';

/** Both walkthroughs: its route says which one. */
export default observer((screen: ScreenProps<'PlayerImportIntroPage'>) => {
  const plan = screen.route.name === template.name ? template : robot;
  const [walk] = useState(() => new Walkthrough(plan));
  // biome-ignore lint/correctness/useExhaustiveDependencies: the import pages return here without a step
  useEffect(() => void quietly(walk.open(getParam(screen, 'step'))), [walk]);
  useFocusEffect(useCallback(() => void walk.loadPlayers(), [walk]));

  const step = plan.steps[walk.step];
  return (
    <ModalPageWithMenu navigation={screen.navigation}>
      {step && (
        <StepFrame
          key={walk.step}
          {...step.foot(walk)}
          url={step.url}
          isShort={step.isShort}
          onBack={step.showBack === false ? undefined : walk.goPrev}
        >
          <step.Text walk={walk} />
        </StepFrame>
      )}
    </ModalPageWithMenu>
  );
});
