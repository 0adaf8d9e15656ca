import { HeaderAction } from '@/components/screen/HeaderBar';
import { showRules } from './PushForm';

export default () => <HeaderAction onPress={showRules}>规定</HeaderAction>;
