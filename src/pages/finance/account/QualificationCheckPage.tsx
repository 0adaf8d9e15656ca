import { BottomBar } from 'kovan-component/BottomBar';
import { SafeView } from 'kovan-component/SafeView';
import { Awaiting } from 'kovan-component/states';
import type { Navigator, ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { observer } from 'mobx-react-lite';
import { CardPage } from '@/components/form/FormPage';
import { PaperFields } from '@/components/upload/PaperFields';
import { useApplication } from '@/pages/venue/useApplication';
import { faultFromTop, handIn, handingIn } from './handIn';

export interface QualificationCheckParams {
  /** Runs in place of the way back once the papers are handed in. */
  callback?: (navigation: Navigator) => unknown;
  readonly?: boolean;
}

/** The papers that a venue shows before it is paid. */
export default observer(function QualificationCheckPage(screen: ScreenProps<'QualificationCheckPage'>) {
  const { navigation } = screen;
  const { callback, readonly } = getParams(screen);
  // An address gives it as a text.
  const readOnly = String(readonly) === 'true';
  const { applyController: apply } = rootStore;
  const { isLoaded, failure, reload } = useApplication();
  if (!isLoaded || !apply.holds(currentScope().venue))
    return (
      <SafeView>
        <Awaiting failure={failure} onRetry={reload} />
      </SafeView>
    );

  const submit = () =>
    handIn(() => {
      if (!navigation.isFocused()) return;
      if (typeof callback === 'function') callback(navigation);
      else navigation.goBack();
    });
  const button = (
    <BottomBar
      text="提交设置"
      busy={apply.loading(handingIn)}
      missing={faultFromTop()}
      onMissing={submit}
      onPress={submit}
    />
  );

  return (
    <CardPage bottomBar={readOnly ? undefined : button}>
      <PaperFields readOnly={readOnly} />
    </CardPage>
  );
});
