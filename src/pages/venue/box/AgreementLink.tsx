/*
 * Opens the agreements about the AI box in the web page screen, either directly through
 * `openAgreement` or through a link that shows the agreement's name.
 */
import { Row } from 'kovan-component/layout';
import { touch } from 'kovan-component/TextButton';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { urlConstants } from 'kovan-util/urls';

/**
 * Each entry holds the name to show and the path that is appended to
 * `urlConstants.AGREEMENT_PATH`. The keys are the permitted values of `type`.
 */
const agreements = {
  deposit: ['《可退押金协议》', '1.6/stadium_deposit.html'],
  purchase: ['《购买协议》', '1.6/stadium_ai.html'],
};

export const openAgreement = (type: keyof typeof agreements) =>
  rootStore.nav.navigate('Web', {
    title: '查看协议',
    url: urlConstants.AGREEMENT_PATH + agreements[type][1],
  });

/** A link that opens an agreement. `prefix` is shown before the agreement's name. */
export function AgreementLink({ type, prefix }: { type: keyof typeof agreements; prefix?: string }) {
  const [name] = agreements[type];
  return (
    <Row centerV style={touch} onPress={() => openAgreement(type)}>
      <Text size={28} color="text2">
        {prefix}
        <Text color="brandText">{name}</Text>
      </Text>
    </Row>
  );
}
