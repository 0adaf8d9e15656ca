import { Text } from 'kovan-component/text';
import type { Navigator } from 'kovan-state/navigator';
import { loginAgreements } from '@/stores/accounts/loginAgreements';
import { StadiumPrivacyAgreement, StadiumUserAgreement } from '@/stores/agreements/venue';
import { AgreeLink } from './AgreeLink';

const { service, privacy } = loginAgreements;

const links = [
  { agreement: StadiumUserAgreement, agreeParam: service },
  { agreement: StadiumPrivacyAgreement, agreeParam: privacy },
];

/** Links to the user agreement and the privacy policy, in a line of text. */
export const AgreementLinks = ({ navigation }: { navigation: Navigator }) =>
  links.map(({ agreement, agreeParam }, index) => (
    <AgreeLink
      key={agreeParam.url}
      row
      centerV
      agreement={agreement}
      agreeParam={agreeParam}
      navigation={navigation}
    >
      {index > 0 && (
        <Text aria-hidden size={26} color="white">
          &
        </Text>
      )}
      <Text size={26} color="brand">
        《{agreeParam.title}》
      </Text>
    </AgreeLink>
  ));
