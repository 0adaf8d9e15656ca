import { getSize, styles } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { ActivityIndicator } from 'react-native';
import { Center } from '../layout';
import { Text } from '../text';
import type { PagedList } from './PagedList';

const text = ({ allLoaded, loading }: PagedList) =>
  allLoaded ? '已全部加载' : loading ? '正在加载...' : '点击加载更多...';

export const LoadMoreFooter = observer(({ rows }: { rows: PagedList }) => {
  const { allLoaded, loading } = rows;
  return (
    <Center row padding={16} onPress={allLoaded || loading ? undefined : () => rows.onFooterRefresh()}>
      {loading && !allLoaded && <ActivityIndicator size={getSize(30)} color="#ffbc00" style={styles.mr16} />}
      <Text size={28} color="placeholder">
        {text(rows)}
      </Text>
    </Center>
  );
});
