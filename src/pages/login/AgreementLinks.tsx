import { Text } from 'kovan-component/text';
import type { Navigator } from 'kovan-state/navigator';
import { loginAgreements } from '@/stores/accounts/loginAgreements';
import { StadiumPrivacyAgreement, StadiumUserAgreement } from '@/stores/agreements/venue';

const { service, privacy } = loginAgreements;

/** The two agreements in a line of text. */
export const AgreementLinks = ({ navigation }: { navigation: Navigator }) => (
  <>
    <Text
      size={24}
      color="brand"
      accessibilityRole="link"
      onPress={() => StadiumUserAgreement.navigate(navigation, service)}
    >
      《{service.title}》
    </Text>
    <Text size={24} color="white">
      &
    </Text>
    <Text
      size={24}
      color="brand"
      accessibilityRole="link"
      onPress={() => StadiumPrivacyAgreement.navigate(navigation, privacy)}
    >
      《{privacy.title}》
    </Text>
  </>
);
