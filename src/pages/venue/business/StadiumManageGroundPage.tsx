import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';
import { CardPage } from '@/components/form/FormPage';
import { GroundRows } from './GroundRows';

/** Shows the names of the given courts, or of the current venue's courts if none are given. */
export default observer((screen: ScreenProps<'StadiumManageGroundPage'>) => (
  <CardPage>
    <GroundRows grounds={getParam(screen, 'grounds', rootStore.ground.list.data)} />
  </CardPage>
));
