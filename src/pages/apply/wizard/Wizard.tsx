import { Box } from 'kovan-component/Box';
import { blockTaps } from 'kovan-component/overlay';
import { SafeView } from 'kovan-component/SafeView';
import { DefaultTabBarTest } from 'kovan-component/tabs/DefaultTabBarTest';
import { Pager } from 'kovan-component/tabs/Pager';
import { usePagerPosition } from 'kovan-component/tabs/usePagerPosition';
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
import { useOnGoBack } from '@/components/screen/useOnGoBack';
import { menus } from '@/stores/apply/pages';
import { StepArrows } from './StepArrows';
import { saveAndLeave } from './saveAndLeave';

export interface WizardParams {
  selectedPage?: number;
  /** Id of the venue that applies to join the platform. */
  stadiumId?: number;
  /**
   * Logs the manager's actions. Passed by the screen that opened the wizard, so that each logged path begins
   * with the actions that led here.
   */
  actionLog?: ActionLog;
}

export interface StepProps extends ScreenProps {
  isShown: boolean;
  /** Shows another page without saving this one. */
  show: (page: number) => void;
  back: () => void;
  /** Saves the page and shows the next one. */
  onNext: () => Promise<void>;
  actionLog: ActionLog;
}

interface WizardProps extends ScreenProps<WizardParams> {
  /** One component per page, in page order. */
  steps: ComponentType<StepProps>[];
  /** Returns the header's right-hand button for a page. */
  headerActionOf: (page: number) => ReactNode;
  /** Closes the drawer on top of the wizard. While this is set, going back closes the drawer first. */
  closeDrawer?: () => void;
}

const styles = createStyle({
  label: { fontSize: 28 },
  tab: { gap: 8 },
});

/**
 * The pages of a venue's application form, side by side. The button 下一步 saves a page before it shows the next
 * one. Switching pages with 上一步, a tab or a swipe doesn't save.
 */
export const Wizard = observer(({ steps, headerActionOf, closeDrawer, ...screen }: WizardProps) => {
  const { navigation } = screen;
  const { applyController: apply } = rootStore;
  const { selectedPage, actionLog = () => {} } = getParams(screen);
  // In a link, `selectedPage` is a string and may be out of range.
  const page = steps[Number(selectedPage) - 1] ? Number(selectedPage) : 1;

  const { scrollValue, onMove } = usePagerPosition(page - 1);

  function show(next: number) {
    dismissKeyboard();
    navigation.setParams({ selectedPage: next });
  }
  /**
   * Like `show`, but for the buttons of a page. Blocks a second tap, because the next page has its buttons in
   * the same place.
   */
  function showFromButton(next: number) {
    blockTaps();
    show(next);
  }
  function back() {
    if (closeDrawer) return closeDrawer();
    // Don't go back during a save, because the save may show the next page itself.
    if (apply.isSaving) return;
    if (page > 1) showFromButton(page - 1);
    else saveAndLeave(navigation, show);
  }
  async function saveAndShowNext() {
    await apply.savePage(page);
    actionLog([`提交${menus[page - 1]!.label}`], { postData: toJS(apply.modelOf(page).data) });
    showFromButton(page + 1);
  }

  useOnGoBack(navigation, back);
  useEffect(() => {
    navigation.setOptions({
      headerLeft: () => <BackWrap onPress={back} />,
      headerRight: () => headerActionOf(page),
    });
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each application that is opened
  useEffect(() => {
    const left = apply.takeRestoredPage();
    if (left) {
      show(left);
      toastInfo('上次未提交的修改还在，请核对');
    }
    const venue = apply.getStadiumId();
    const saveEdits = () => apply.saveInBackground(venue);
    const stop = device.onBackground(saveEdits);
    return () => {
      stop();
      saveEdits();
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
      <Pager index={page - 1} onIndexChange={(at) => at !== page - 1 && show(at + 1)} onMove={onMove}>
        {steps.map((Step, at) => {
          const isShown = at === page - 1;
          return (
            <Box key={at} flex role="tabpanel" aria-label={menus[at]!.label}>
              <Step
                {...screen}
                isShown={isShown}
                show={showFromButton}
                back={back}
                onNext={saveAndShowNext}
                actionLog={actionLog}
              />
            </Box>
          );
        })}
      </Pager>
    </SafeView>
  );
});
