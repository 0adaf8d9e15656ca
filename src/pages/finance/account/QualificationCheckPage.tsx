import { BottomBar } from 'kovan-component/BottomBar';
import { SafeView } from 'kovan-component/SafeView';
import { LoadingOrError } from 'kovan-component/states';
import type { Navigator, ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { observer } from 'mobx-react-lite';
import { CardPage } from '@/components/form/FormPage';
import { PaperFields } from '@/components/upload/PaperFields';
import { useApplication } from '@/pages/venue/useApplication';
import { firstDocumentFault, handIn, handInAction } from './handIn';

export interface QualificationCheckParams {
  /** Called once the documents are handed in. By default, the screen goes back. */
  callback?: (navigation: Navigator) => unknown;
  readonly?: boolean;
}

/** The documents that a venue has to hand in before it is paid. */
export default observer(function QualificationCheckPage(screen: ScreenProps<'QualificationCheckPage'>) {
  const { navigation } = screen;
  const { callback, readonly } = getParams(screen);
  // A URL passes `readonly` as a string.
  const readOnly = String(readonly) === 'true';
  const { applyController: apply } = rootStore;
  const { isLoaded, failure, reload } = useApplication();
  if (!isLoaded || !apply.isForVenue(currentScope().venue))
    return (
      <SafeView>
        <LoadingOrError failure={failure} onRetry={reload} />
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
      busy={apply.loading(handInAction)}
      missing={firstDocumentFault()}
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
