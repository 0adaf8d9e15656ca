import { Box } from 'kovan-component/Box';
import { type PagedList, RefreshView, type RefreshViewProps } from 'kovan-component/list/RefreshView';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { Fragment, type ReactNode, useState } from 'react';

const styles = createStyle({
  card: { marginHorizontal: 16, borderTopLeftRadius: 16, borderTopRightRadius: 16 },
});

/** The white card that fills a page down to its foot. */
export const FillingCard = ({ children }: { children: ReactNode }) => (
  <Box flex color="white" overflow="hidden" style={styles.card}>
    {children}
  </Box>
);

interface ListCardProps<Row, Totals> extends Omit<RefreshViewProps<Row>, 'api' | 'beforeMap'> {
  /** A further page that names no totals leaves those that stand; a first page without them comes to nothing. */
  load: (page: number) => Promise<{ rows: Row[]; totals?: Totals; rowCount?: number }>;
  /** The rows are cards themselves, and stand on the screen's ground. */
  bare?: boolean;
  /** Gets no totals until a page has answered the present `question`. */
  footer?: (totals: Partial<Totals> | undefined, failed: boolean) => ReactNode;
  /** For a page whose head says what its list comes to. */
  onTotals?: (totals: Partial<Totals>) => void;
}

/** A paged list over what it comes to. Rows and totals always answer the same question. */
export const ListCard = observer(
  <Row, Totals>({ load, footer, bare, onTotals, ...props }: ListCardProps<Row, Totals>) => {
    const asked = JSON.stringify(props.question);
    const [list, setList] = useState<PagedList<Row>>();
    const [held, setHeld] = useState<{ asked: string; totals: Partial<Totals> }>();
    if (held && held.asked !== asked) setHeld(undefined);

    // The list hands over only the reply that it shows, never an older one.
    const take = ({ rows, totals }: { rows: Row[]; totals?: Partial<Totals> }) => {
      if (totals) {
        setHeld({ asked, totals });
        onTotals?.(totals);
      }
      return rows;
    };
    const Frame = bare ? Fragment : FillingCard;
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
              const { rows, totals = page === 1 ? {} : undefined, rowCount } = await load(page);
              return { data: { rows, totals }, rowCount };
            }}
            beforeMap={take}
          />
        </Frame>
        {footer?.(held?.totals, Boolean(list?.failure))}
      </Box>
    );
  },
);
