/*
 * Shows RefreshView against a simulated paged API. The chosen kind sets the query key, the page
 * size and how load behaves, and the ref lets a button reload the list.
 */
import { Item } from 'kovan-component/item';
import { Column, Row } from 'kovan-component/layout';
import { type PagedList, RefreshView } from 'kovan-component/list/RefreshView';
import { Text } from 'kovan-component/text';
import { styles } from 'kovan-style/style';
import { delay } from 'kovan-util/tools';
import { useRef, useState } from 'react';

/**
 * last is the final page holding rows; zero means no rows and a negative number means failure.
 */
const kinds = {
  分页: { perpage: 10, last: 4 },
  五千行: { perpage: 5000, last: 1 },
  失败: { perpage: 10, last: -1 },
  空: { perpage: 10, last: 0 },
};

async function load(page: number, { perpage, last }: { perpage: number; last: number }) {
  await delay(600);
  // Must come before the length is worked out, since page 1 > -1 would otherwise give an empty
  // page instead of an error.
  if (last < 0) throw new Error('网络异常，请稍后再试~');
  // With perpage 10 and last 4, pages 1 to 3 have 10 rows, page 4 has 3 and page 5 has none. A
  // single page stays full, so the 5000 rows are not cut to 3.
  const length = page > last ? 0 : page === last && last > 1 ? 3 : perpage;
  // Numbers run on across pages: page 4 starts at 3 * 10 + 1 = 31.
  return { data: Array.from({ length }, (_, index) => (page - 1) * perpage + index + 1) };
}

export function PagedRows() {
  const [kind, setKind] = useState<keyof typeof kinds>('分页');
  const list = useRef<PagedList>(null);
  return (
    <Column>
      <Row style={styles.mb16}>
        {Object.keys(kinds).map((name) => (
          <Row key={name} padding={16} onPress={() => setKind(name as typeof kind)}>
            <Text size={28} bold={name === kind}>
              {name}
            </Text>
          </Row>
        ))}
        <Row padding={16} onPress={() => list.current?.onHeaderRefresh()}>
          <Text size={28}>重新加载</Text>
        </Row>
      </Row>
      <Column height={900} color="bg">
        <RefreshView<number>
          queryKey={kind}
          perpage={kinds[kind].perpage}
          getRef={(rows) => {
            list.current = rows;
          }}
          api={(page) => load(page, kinds[kind])}
          renderItem={({ item }) => <Item full label={`第 ${item} 行`} divide onPress={() => {}} />}
          empty="暂无记录"
        />
      </Column>
    </Column>
  );
}
