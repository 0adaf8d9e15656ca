import { SafeView } from 'kovan-component/SafeView';
import { Empty } from 'kovan-component/states';
import type { Navigator } from 'kovan-state/navigator';

/** Shown if a page was opened through a link instead of from a chat, and therefore lacks its parameters. */
export const OpenFromChatNotice = ({ text, navigation }: { text: string; navigation: Navigator }) => (
  <SafeView>
    <Empty text={text} action={{ text: '返回', onPress: navigation.goBack }} />
  </SafeView>
);
