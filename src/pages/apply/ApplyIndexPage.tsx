import { SafeView } from 'kovan-component/SafeView';
import { Awaiting } from 'kovan-component/states';
import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { useAnswer } from 'kovan-state/useAnswer';
import { observer } from 'mobx-react-lite';
import { contactAction } from '@/components/contactAction';
import { HeaderAction } from '@/components/HeaderBar';
import { BUSINESS_QUALIFICATION_PAGE } from '@/stores/apply/pages';
import { keyOf } from '../venue/business/keyOf';
import { AgreeStep } from './wizard/AgreeStep';
import { BusinessStep } from './wizard/BusinessStep';
import { QualificationStep } from './wizard/QualificationStep';
import { StadiumInfoStep } from './wizard/StadiumInfoStep';
import { Wizard, type WizardParams } from './wizard/Wizard';

const steps = [StadiumInfoStep, BusinessStep, QualificationStep, AgreeStep];

const examples = (
  <HeaderAction onPress={() => rootStore.nav.navigate('StadiumApplyCertificateExample')}>
    证件范例
  </HeaderAction>
);
const actionOf = (page: number) => (page === BUSINESS_QUALIFICATION_PAGE ? examples : contactAction);

/** A link brings no application: it goes on with that of the venue that hasn't entered yet. */
async function load() {
  const { applyController: apply, stadium } = rootStore;
  if (!apply.getStadiumId()) await apply.getStadiumInfo({ stadium_id: stadium.applying_stadium?.id });
  return { data: true };
}

/** A venue's application to the platform. */
export default observer((screen: ScreenProps<WizardParams>) => {
  const { data, failure, reload } = useAnswer(load, [], { quiet: true });
  if (!data)
    return (
      <SafeView>
        <Awaiting failure={failure} onRetry={reload} />
      </SafeView>
    );
  // The fields of an application that is loaded anew begin anew.
  const { data: business } = rootStore.applyController.businessInfoModel;
  return <Wizard key={keyOf(business)} {...screen} {...{ steps, actionOf }} />;
});
