import { Box } from 'kovan-component/Box';
import { raiseShield } from 'kovan-component/overlay';
import { SafeView } from 'kovan-component/SafeView';
import { DefaultTabBarTest } from 'kovan-component/tabs/DefaultTabBarTest';
import { Pager } from 'kovan-component/tabs/Pager';
import { usePlace } from 'kovan-component/tabs/usePlace';
import { device } from 'kovan-platform/device';
import { dismissKeyboard } from 'kovan-platform/keyboard';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { toastInfo } from 'kovan-state/toast';
import { createStyle } from 'kovan-style/style';
import type { ActionLog } from 'kovan-util/actionLog';
import { toJS } from 'mobx';
import { observer } from 'mobx-react-lite';
import { type ComponentType, type ReactNode, useEffect } from 'react';
import { BackWrap } from '@/components/screen/header';
import { useWayBack } from '@/components/screen/useWayBack';
import { menus } from '@/stores/apply/pages';
import { StepArrows } from './StepArrows';
import { saveAndLeave } from './saveAndLeave';

export interface WizardParams {
  selectedPage?: number;
  /** Whose application it is. */
  stadiumId?: number;
  /** Of whoever opened the wizard, with what leads there in front. */
  actionLog?: ActionLog;
}

export interface StepProps extends ScreenProps {
  isShown: boolean;
  /** Shows another page as it is. */
  show: (page: number) => void;
  back: () => void;
  /** Saves the page and shows the next one. */
  goOn: () => Promise<void>;
  actionLog: ActionLog;
}

interface WizardProps extends ScreenProps<WizardParams> {
  /** In the order of their pages. */
  steps: ComponentType<StepProps>[];
  /** At the right of the header. */
  actionOf: (page: number) => ReactNode;
  /** Of the drawer that lies over it: the first way back closes that. */
  closeDrawer?: () => void;
}

const styles = createStyle({
  label: { fontSize: 28 },
  tab: { gap: 8 },
});

/** The pages of the application that is loaded, side by side. Each is saved when the next one shows. */
export const Wizard = observer(({ steps, actionOf, closeDrawer, ...screen }: WizardProps) => {
  const { navigation } = screen;
  const { applyController: apply } = rootStore;
  const { selectedPage, actionLog = () => {} } = getParams(screen);
  // A link gives a text, and any.
  const page = steps[Number(selectedPage) - 1] ? Number(selectedPage) : 1;

  const { scrollValue, onMove } = usePlace(page - 1);

  function show(next: number) {
    dismissKeyboard();
    navigation.setParams({ selectedPage: next });
  }
  /** For the buttons of a page: the next one has its own in the same place. */
  function lead(next: number) {
    raiseShield();
    show(next);
  }
  function back() {
    if (closeDrawer) return closeDrawer();
    // What is being saved may lead on by itself.
    if (apply.isSaving) return;
    if (page > 1) lead(page - 1);
    else saveAndLeave(navigation, show);
  }
  async function goOn() {
    await apply.savePage(page);
    actionLog([`提交${menus[page - 1]!.label}`], { postData: toJS(apply.modelOf(page).data) });
    lead(page + 1);
  }

  useWayBack(navigation, back);
  useEffect(() => {
    navigation.setOptions({
      headerLeft: () => <BackWrap onPress={back} />,
      headerRight: () => actionOf(page),
    });
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each application that is opened
  useEffect(() => {
    const left = apply.takeResumed();
    if (left) {
      show(left);
      toastInfo('上次未提交的修改还在，请核对');
    }
    const venue = apply.getStadiumId();
    const keep = () => apply.keepChanges(venue);
    const stop = device.onBackground(keep);
    return () => {
      stop();
      keep();
    };
  }, []);

  const tabs = steps.map((_, at) => ({
    label: menus[at]!.label,
    after: at < steps.length - 1 && <StepArrows />,
  }));
  return (
    <SafeView
      back
      onBackPress={() => {
        back();
        return true;
      }}
    >
      <DefaultTabBarTest
        tabs={tabs}
        activeTab={page - 1}
        goToPage={(at) => show(at + 1)}
        scrollValue={scrollValue}
        tabStyle={styles.tab}
        textStyle={styles.label}
      />
      <Pager index={page - 1} onIndex={(at) => at !== page - 1 && show(at + 1)} onMove={onMove}>
        {steps.map((Step, at) => {
          const isShown = at === page - 1;
          return (
            <Box key={at} flex role="tabpanel" aria-label={menus[at]!.label}>
              <Step {...screen} isShown={isShown} show={lead} back={back} goOn={goOn} actionLog={actionLog} />
            </Box>
          );
        })}
      </Pager>
    </SafeView>
  );
});
