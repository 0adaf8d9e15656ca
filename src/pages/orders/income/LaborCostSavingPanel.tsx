import { Column } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { ignoreFailure } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { ScrollView } from 'react-native';
import { Amount } from '@/components/Amount';
import { openEntry } from '@/components/entry';
import { FullHeightCard } from '@/components/list/ListCard';
import { showSigningImages } from '@/pages/agreements/rows';
import { investment } from '@/stores/venue/agreementCodes';

/** Amounts are in fen, and `undefined` until they are loaded. */
interface LaborCost {
  /** Wages that the venue saves per month, as fixed by its agreement with the platform. */
  members_payment_origin?: number;
  /**
   * Wages saved in the month that is shown. Less than the fixed amount if the equipment didn't run on every
   * day of that month.
   */
  members_payment?: number;
  members_payment_days?: number;
}

const line = { size: 32, lineHeight: 50, color: 'text2', center: true } as const;

function openAgreement() {
  const { stadium } = rootStore;
  const agreement = stadium.investmentAgreement;
  const { title, url, desc = '', updated_time } = agreement;
  openEntry({
    notOnDemo: true,
    to: 'Web',
    params: {
      title,
      url,
      desc,
      isAgree: Boolean(updated_time),
      info: { id: 100, agree_time: updated_time },
      custom: true,
      showBottomTitle: false,
      videos: stadium.buildSignVideo('ai_stadium_sign'),
      onImage: () => showSigningImages(agreement),
    },
  });
}

/** Shows the wages that an AI venue saves, and the agreement that sets the amount. */
export const LaborCostSavingPanel = observer((cost: LaborCost) => {
  const { members_payment, members_payment_origin, members_payment_days } = cost;
  const { stadium } = rootStore;
  const { title, url, agreement_code } = stadium.investmentAgreement;
  useEffect(() => {
    ignoreFailure(stadium.fetchStadiumVideo());
    if (!stadium.investmentAgreement.id) ignoreFailure(stadium.getAllAgreement());
  }, []);

  // Without an agreement there is no page to open. In a demo venue, a tap only shows a toast.
  const onPress = url || stadium.is_demo_stadium ? openAgreement : undefined;
  return (
    <FullHeightCard>
      <ScrollView contentContainerStyle={[styles.plr16, styles.ptb64]}>
        <Column centerH onPress={onPress}>
          {title ? (
            <Text {...line}>
              根据
              <Text color="brandText">{`《${title}》${agreement_code === investment ? '' : '附件2'}`}</Text>
              核定
            </Text>
          ) : null}
          <Text {...line}>每月节省人力成本</Text>
          <Amount fen={members_payment_origin} unitSize={32} />
        </Column>
        {members_payment !== members_payment_origin && (
          <Column centerH style={styles.mt32}>
            <Text {...line}>
              本月智能硬件升级不足1月，累计<Text color="brandText">{members_payment_days}</Text>天
            </Text>
            <Text {...line}>人力成本核定</Text>
            <Amount fen={members_payment} unitSize={32} />
          </Column>
        )}
      </ScrollView>
    </FullHeightCard>
  );
});
