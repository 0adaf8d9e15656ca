import { BrandButton } from 'kovan-component/button';
import { Center } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import type { Navigator } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { Component, type ReactNode } from 'react';
import { reload } from './reload';

interface Props {
  navigation: Navigator;
  children: ReactNode;
}

/** A screen that fails to load or to draw takes no other screen with it. */
export class PageBoundary extends Component<Props, { failed: boolean }> {
  override state = { failed: false };

  static getDerivedStateFromError() {
    return { failed: true };
  }

  override componentDidCatch(cause: Error) {
    rootStore.dev.add('screen', { message: cause.message, stack: cause.stack });
  }

  override render() {
    if (!this.state.failed) return this.props.children;
    const again = () => reload(() => this.setState({ failed: false }));
    return (
      <Center flex color="bg">
        <Text size={30} color="text2" style={styles.mb40}>
          页面打开失败，请检查网络后重试
        </Text>
        <BrandButton width={320} onPress={again}>
          重试
        </BrandButton>
        <Center height={96} width={320} onPress={() => this.props.navigation.goBack()}>
          <Text size={28}>返回</Text>
        </Center>
      </Center>
    );
  }
}
