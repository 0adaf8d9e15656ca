import { Row } from 'kovan-component/layout';
import { touch } from 'kovan-component/TextButton';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { urlConstants } from 'kovan-util/urls';

const agreements = {
  deposit: ['《可退押金协议》', '1.6/stadium_deposit.html'],
  purchase: ['《购买协议》', '1.6/stadium_ai.html'],
};

export const openAgreement = (of: keyof typeof agreements) =>
  rootStore.nav.navigate('Web', { title: '查看协议', url: urlConstants.AGREEMENT_PATH + agreements[of][1] });

/** The name of an agreement, which opens it; `lead` stands before the name. */
export function AgreementLink({ of, lead }: { of: keyof typeof agreements; lead?: string }) {
  const [name] = agreements[of];
  return (
    <Row centerV style={touch} onPress={() => openAgreement(of)}>
      <Text size={28} color="text2">
        {lead}
        <Text color="brandText">{name}</Text>
      </Text>
    </Row>
  );
}
