import type { ScreenProps } from 'kovan-state/navigator';
import { urlConstants } from 'kovan-util/urls';
import { WebScreen } from '@/components/web/WebScreen';

const url = `${urlConstants.AGREEMENT_PATH}1.4/stadium_ai_manage_rule.html`;

/** The rules for running an AI venue. */
export default function ManageRulePage(screen: ScreenProps<'ManageRule'>) {
  return <WebScreen {...screen} url={url} title="管理规则" />;
}
