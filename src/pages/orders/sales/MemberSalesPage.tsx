import { SafeView } from 'kovan-component/SafeView';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { currentScope } from 'kovan-state/scope';
import { VipRechargeList } from './VipRechargeList';

export interface MemberSalesParams {
  user_id: number;
  /** Additional query fields. */
  params: { user_id?: number };
}

/**
 * Lists all membership cards that one member has bought. The filters of the venue's own sales list aren't
 * applied, because this page doesn't show them.
 */
export default function MemberSalesPage(screen: ScreenProps<'StadiumInfoSettingVipInfoRechargeList'>) {
  const { user_id, params } = getParams(screen);
  const query = { stadium_id: currentScope().venue, channel_code: '', search_key: '', user_id, ...params };
  return (
    <SafeView>
      <VipRechargeList single query={query} summary={{ text: '合计：' }} />
    </SafeView>
  );
}
