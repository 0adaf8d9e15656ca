import { Column, Row } from 'kovan-component/layout';
import { RefreshView } from 'kovan-component/list/RefreshView';
import { SafeView } from 'kovan-component/SafeView';
import { FailureBar } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { InactiveBadge } from '../FigureTile';
import { useHomeSlot } from '../useHomeSlot';
import { LeftTiles, RightTiles } from './tiles';

const styles = createStyle({
  page: { paddingTop: 20, paddingBottom: 32, paddingHorizontal: 16 },
  apart: { gap: 16 },
});

const Mall = () => (
  <Row center height={120} borderRadius={16} color="veiled" style={styles.mt16}>
    <Text bold size={36} color="black">
      体育用品即时商城
    </Text>
    <InactiveBadge />
  </Row>
);

/** The management tab of the home screen: tools that a manager needs every week, each with its statistics. */
export default observer(() => {
  const { homeStadiumManager: store } = rootStore;
  const refresh = useHomeSlot(2, store.getStadiumManagerData);
  const failure = store.failureOf();
  return (
    <SafeView>
      <FailureBar text={failure?.message} onRetry={() => store.refresh()} />
      <RefreshView getRef={store.setRef} api={refresh} loadMore={false} flex contentStyle={styles.page}>
        <Row style={styles.apart}>
          <Column flex style={styles.apart}>
            <LeftTiles />
          </Column>
          <Column flex style={styles.apart}>
            <RightTiles />
          </Column>
        </Row>
        <Mall />
      </RefreshView>
    </SafeView>
  );
});
