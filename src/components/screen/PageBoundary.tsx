import { MainButton } from 'kovan-component/ActionButton';
import { Center } from 'kovan-component/layout';
import { TextButton } from 'kovan-component/TextButton';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import type { Navigator } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { Failure } from 'kovan-util/failure';
import { Component, type ReactNode } from 'react';
import { reload } from './reload';

interface Props {
  navigation: Navigator;
  children: ReactNode;
}

/**
 * Returns the advice for an error: to check the network if a bundle or the stores failed to load, otherwise
 * to try again later.
 */
const adviceFor = (cause: unknown) =>
  cause instanceof Failure || (cause as Error)?.name === 'AsyncRequireError'
    ? '请检查网络后重试'
    : '请稍后重试';

/** Error boundary of a screen. If a screen fails to load or render, the other screens keep working. */
export class PageBoundary extends Component<Props, { advice?: string }> {
  override state: { advice?: string } = {};

  static getDerivedStateFromError(cause: unknown) {
    return { advice: adviceFor(cause) };
  }

  override componentDidCatch(cause: Error) {
    rootStore.dev.add('screen', { message: cause.message, stack: cause.stack });
  }

  override render() {
    const { advice } = this.state;
    if (!advice) return this.props.children;
    const retry = () => reload(() => this.setState({ advice: undefined }));
    // Use an icon from the font: a picture would have to be loaded, and the network may be down.
    return (
      <Center flex color="black" padding={48}>
        <Icons name="alert" size={112} color="text2Dark" />
        <Text center size={32} color="white" style={styles.mtb40}>
          页面打开失败，{advice}
        </Text>
        <MainButton width={320} height={88} onPress={retry}>
          重试
        </MainButton>
        <TextButton
          width={320}
          color="text2Dark"
          style={styles.mt16}
          onPress={() => this.props.navigation.goBack()}
        >
          返回
        </TextButton>
      </Center>
    );
  }
}
