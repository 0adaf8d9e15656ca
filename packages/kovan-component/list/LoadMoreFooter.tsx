import { styles } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { Center } from '../layout';
import { usePalette } from '../palette';
import { Spinner } from '../Spinner';
import { Text } from '../text';
import type { PagedList } from './PagedList';

function textOf({ allLoaded, loading, hasFailedMore }: PagedList) {
  if (allLoaded) return '已全部加载';
  if (loading) return '正在加载...';
  return hasFailedMore ? '加载失败，点此重试' : '点击加载更多...';
}

export const LoadMoreFooter = observer(({ rows }: { rows: PagedList }) => {
  const { allLoaded, loading, hasFailedMore } = rows;
  const palette = usePalette();
  return (
    <Center row height={96} onPress={allLoaded || loading ? undefined : () => rows.onFooterRefresh()}>
      {loading && !allLoaded && <Spinner size={30} color={palette.text2} />}
      <Text size={26} color={hasFailedMore ? palette.danger : palette.text2} style={styles.mlr16}>
        {textOf(rows)}
      </Text>
    </Center>
  );
});
