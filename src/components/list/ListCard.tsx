import { Box } from 'kovan-component/Box';
import { type PagedList, RefreshView, type RefreshViewProps } from 'kovan-component/list/RefreshView';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { Fragment, type ReactNode, useState } from 'react';

const styles = createStyle({
  card: { marginHorizontal: 16, borderTopLeftRadius: 16, borderTopRightRadius: 16 },
});

/** A white card that fills the page down to the bottom. */
export const FullHeightCard = ({ children }: { children: ReactNode }) => (
  <Box flex color="white" overflow="hidden" style={styles.card}>
    {children}
  </Box>
);

interface ListCardProps<Row, Totals> extends Omit<RefreshViewProps<Row>, 'api' | 'beforeMap'> {
  /** Loads a page of the list. If the result has no `totals`, the previous ones are kept. */
  load: (page: number) => Promise<{ rows: Row[]; totals?: Totals; rowCount?: number }>;
  /** Leaves out the white card around the list, for rows that are cards themselves. */
  withoutCard?: boolean;
  /**
   * Renders the totals below the list. `totals` is `undefined` until a page of the list has loaded for the
   * current `queryKey`.
   */
  footer?: (totals: Partial<Totals> | undefined, failed: boolean) => ReactNode;
  /** Receives the totals, for a page that also shows them above the list. */
  onTotals?: (totals: Partial<Totals>) => void;
}

/** A paged list with its totals below. Rows and totals always belong to the same `queryKey`. */
export const ListCard = observer(
  <Row, Totals>({ load, footer, withoutCard, onTotals, ...props }: ListCardProps<Row, Totals>) => {
    const query = JSON.stringify(props.queryKey);
    const [list, setList] = useState<PagedList<Row>>();
    const [loaded, setLoaded] = useState<{ query: string; totals: Partial<Totals> }>();
    if (loaded && loaded.query !== query) setLoaded(undefined);

    // `RefreshView` only calls this for the response that it shows, never for an outdated one.
    const take = ({ rows, totals }: Awaited<ReturnType<typeof load>>) => {
      setLoaded((old) => ({ query, totals: totals ?? old?.totals ?? {} }));
      // If the first response has neither rows nor totals, the list is empty: report `{}`, which stands for
      // totals of 0. If only the totals are missing, they are unknown: report nothing.
      if (totals || !(loaded || rows.length)) onTotals?.(totals ?? {});
      return rows;
    };
    const Frame = withoutCard ? Fragment : FullHeightCard;
    return (
      <Box flex>
        <Frame>
          <RefreshView<Row>
            flex
            {...props}
            getRef={(rows) => {
              setList(rows);
              props.getRef?.(rows);
            }}
            api={async (page) => {
              const data = await load(page);
              return { data, rowCount: data.rowCount };
            }}
            beforeMap={take}
          />
        </Frame>
        {footer?.(loaded?.totals, Boolean(list?.failure))}
      </Box>
    );
  },
);
