import { HeaderAction } from '@/components/HeaderBar';
import { showRules } from './PushForm';

export default () => <HeaderAction onPress={showRules}>规定</HeaderAction>;
