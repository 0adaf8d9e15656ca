import { BottomBar } from 'kovan-component/BottomBar';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { quietly } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';
import { CardPage } from '@/components/form/FormPage';
import { Mark } from '@/components/upload/Mark';
import { BusinessForm, type BusinessFormHandle } from '@/pages/venue/business/BusinessForm';
import { BUSINESS_INFO_PAGE } from '@/stores/apply/pages';
import { mostGrounds } from '@/stores/venue/business/grounds';
import { areMeant } from './submit';
import type { StepProps } from './Wizard';

interface BusinessStepProps extends StepProps {
  button?: string;
}

/** The grounds, and what they cost. */
export const BusinessStep = observer((props: BusinessStepProps) => {
  const { navigation, isShown, show, back, goOn, button = '下一步' } = props;
  const { applyController: apply } = rootStore;
  const { businessInfoModel: model, needValidDataByStep: isRefused } = apply;
  const isChecked = apply.isChecked(BUSINESS_INFO_PAGE);
  const form = useRef<BusinessFormHandle>(null);
  useEffect(() => {
    if (isShown && isRefused && model.fault) form.current?.showFault();
  }, [isShown, isRefused, model]);

  async function submit() {
    if (model.data.ground_count && !model.checkGrounds({ cap: mostGrounds, marksChanged: false })) return;
    if (isChecked && !model.validData()) form.current?.showFault();
    else if (await areMeant(show)) quietly(goOn());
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
      <Mark text={apply.errorModel.data.business} style={styles.plr48} />
      <BusinessForm handle={form} navigation={navigation} />
    </CardPage>
  );
});
