import { eventBus } from 'kovan-util/eventBus';
import { HeaderAction } from '@/components/screen/HeaderBar';
import { explainEvent } from './events';

export default () => <HeaderAction onPress={() => eventBus.emit(explainEvent)}>说明</HeaderAction>;
