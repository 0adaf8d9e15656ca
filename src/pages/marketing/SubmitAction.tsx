import { rootStore } from 'kovan-state/rootStore';
import { HeaderAction } from '@/components/screen/HeaderBar';

export default () => <HeaderAction onPress={() => rootStore.manageStadium.show()}>提交</HeaderAction>;
