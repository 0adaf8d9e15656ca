import { SafeView } from 'kovan-component/SafeView';
import { Empty } from 'kovan-component/states';
import type { Navigator } from 'kovan-state/navigator';

/** A link opens a page without what it is about. */
export const Unopened = ({ text, navigation }: { text: string; navigation: Navigator }) => (
  <SafeView>
    <Empty text={text} action={{ text: '返回', onPress: navigation.goBack }} />
  </SafeView>
);
