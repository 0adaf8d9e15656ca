import { Box } from 'kovan-component/Box';
import type { ListSettings } from 'kovan-component/list/PagedList';
import { type PagedList, pageRows, RefreshView } from 'kovan-component/list/RefreshView';
import { createStyle } from 'kovan-style/style';
import { Observer } from 'mobx-react-lite';
import { type ReactNode, useState } from 'react';
import { useBillListRef } from './billListRefs';

interface OrderListProps<Page, Row> extends Pick<ListSettings<Row>, 'question' | 'perpage' | 'renderItem'> {
  ask: (page: number) => Promise<{ data?: Page | null }>;
  /** The bar under the list. It gets the newest page of this question, nothing while there is none. */
  totals?: (page: Partial<Page> | undefined, failed: boolean) => ReactNode;
  /** No: its page of a pager is out of sight. */
  isShown?: boolean;
  /** The rows are lines on one white card. */
  onWhite?: boolean;
  /** Nothing was asked for yet, so nothing is missing. */
  isBlank?: boolean;
  loadingText?: string;
}

const styles = createStyle({
  card: { marginHorizontal: 24, marginTop: 16, borderTopLeftRadius: 16, borderTopRightRadius: 16 },
});

/** Orders or card sales page by page, with totals of its own. */
export function OrderList<Page, Row>(props: OrderListProps<Page, Row>) {
  const { ask, totals, isShown, onWhite, isBlank, ...rows } = props;
  const question = JSON.stringify(props.question);
  const [newest, setNewest] = useState<{ question: string; page: Partial<Page> }>();
  const [list, setList] = useState<PagedList<Row>>();
  const remember = useBillListRef('list', isShown);
  const page = newest && newest.question === question ? newest.page : undefined;
  return (
    <Box flex>
      <Box flex overflow="hidden" color={onWhite ? 'white' : undefined} style={onWhite && styles.card}>
        <RefreshView<Row>
          {...rows}
          flex
          api={ask}
          beforeMap={(data) => {
            setNewest({ question, page: data ?? {} });
            return pageRows(data);
          }}
          getRef={(paged) => {
            setList(paged);
            remember(paged);
          }}
          diffHeight={300}
          empty="暂无订单"
          renderEmpty={isBlank ? false : undefined}
        />
      </Box>
      <Observer>{() => <>{totals?.(page, Boolean(list?.failure))}</>}</Observer>
    </Box>
  );
}
