import type { ScreenProps } from 'kovan-state/navigator';
import { urlConstants } from 'kovan-util/urls';
import { PROJECT_BUSINESS_EXAMPLE } from '@/stores/upgrade/upgradeItems';
import { withProject } from '../withProject';
import { ItemAgreement } from './ItemAgreement';

const url = `${urlConstants.AGREEMENT_PATH}1.4/yun-ying-shi-li.html`;

export default withProject((screen: ScreenProps) => (
  <ItemAgreement
    {...screen}
    item={PROJECT_BUSINESS_EXAMPLE}
    title="AI场馆值守机器人工程与运营示例"
    url={url}
    tipText="同意并确认"
  />
));
