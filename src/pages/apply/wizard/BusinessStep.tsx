import { BottomBar } from 'kovan-component/BottomBar';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { ignoreFailure } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';
import { CardPage } from '@/components/form/FormPage';
import { RejectionNote } from '@/components/upload/RejectionNote';
import { BusinessForm, type BusinessFormHandle } from '@/pages/venue/business/BusinessForm';
import { BUSINESS_INFO_PAGE } from '@/stores/apply/pages';
import { maxGrounds } from '@/stores/venue/business/grounds';
import { confirmOverlaps } from './submit';
import type { StepProps } from './Wizard';

interface BusinessStepProps extends StepProps {
  button?: string;
}

/** Wizard step: the venue's courts and prices. */
export const BusinessStep = observer((props: BusinessStepProps) => {
  const { navigation, isShown, show, back, onNext, button = '下一步' } = props;
  const { applyController: apply } = rootStore;
  const { businessInfoModel: model, needValidDataByStep: showsAllErrors } = apply;
  const isChecked = apply.isChecked(BUSINESS_INFO_PAGE);
  const form = useRef<BusinessFormHandle>(null);
  useEffect(() => {
    if (isShown && showsAllErrors && model.fault) form.current?.showFault();
  }, [isShown, showsAllErrors, model]);

  async function submit() {
    if (model.data.ground_count && !model.checkGrounds({ cap: maxGrounds, marksChanged: false })) return;
    if (isChecked && !model.validData()) form.current?.showFault();
    else if (await confirmOverlaps(show)) ignoreFailure(onNext());
  }

  return (
    <CardPage
      bottomBar={
        <BottomBar
          text={button}
          busy={apply.isSaving}
          other={{ text: '上一步', onPress: back }}
          missing={isChecked && model.fault}
          onMissing={submit}
          onPress={submit}
        />
      }
    >
      <RejectionNote text={apply.errorModel.data.business} style={styles.plr48} />
      <BusinessForm handle={form} navigation={navigation} />
    </CardPage>
  );
});
