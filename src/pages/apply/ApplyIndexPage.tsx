import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';
import { HeaderAction } from '@/components/screen/HeaderBar';
import { contactAction } from '@/components/service/contactAction';
import { BUSINESS_QUALIFICATION_PAGE } from '@/stores/apply/pages';
import { findVenue } from '@/stores/venue/switchVenue';
import { MenuDrawer } from '../home/drawer/MenuDrawer';
import { useLoadedApplication } from './useLoadedApplication';
import { AgreeStep } from './wizard/AgreeStep';
import { BusinessStep } from './wizard/BusinessStep';
import { QualificationStep } from './wizard/QualificationStep';
import { StadiumInfoStep } from './wizard/StadiumInfoStep';
import { Wizard } from './wizard/Wizard';

const steps = [StadiumInfoStep, BusinessStep, QualificationStep, AgreeStep];

const examples = (
  <HeaderAction onPress={() => rootStore.nav.navigate('StadiumApplyCertificateExample')}>
    证件范例
  </HeaderAction>
);
const actionOf = (page: number) => (page === BUSINESS_QUALIFICATION_PAGE ? examples : contactAction);

/** Wizard for a venue's application to join the platform. */
export default observer((screen: ScreenProps<'ApplyIndexPage'>) => {
  const { isLoaded, placeholder } = useLoadedApplication(getParam(screen, 'stadiumId'));
  if (!isLoaded) return placeholder;
  const venue = findVenue(Number(rootStore.applyController.getStadiumId()));
  return (
    <MenuDrawer navigation={screen.navigation} venue={venue} side="right">
      {({ closeDrawer }, isOpen) => (
        <Wizard
          {...screen}
          steps={steps}
          headerActionOf={actionOf}
          closeDrawer={isOpen ? closeDrawer : undefined}
        />
      )}
    </MenuDrawer>
  );
});
