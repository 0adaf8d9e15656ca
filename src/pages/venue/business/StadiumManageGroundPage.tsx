import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';
import { CardPage } from '@/components/form/FormPage';
import { GroundRows } from './GroundRows';

/** The names of the grounds that it is given, or else of the current venue's. */
export default observer((screen: ScreenProps<'StadiumManageGroundPage'>) => (
  <CardPage>
    <GroundRows grounds={getParam(screen, 'grounds', rootStore.ground.list.data)} />
  </CardPage>
));
