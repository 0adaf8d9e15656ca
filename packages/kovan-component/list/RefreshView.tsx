import { observer } from 'mobx-react-lite';
import {
  Children,
  type ComponentProps,
  type ReactElement,
  type ReactNode,
  useEffect,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  type ScrollViewProps,
  type StyleProp,
  View,
  type ViewStyle,
} from 'react-native';
import { Empty, Failed, FailureBar, Loading } from '../states';
import { LoadMoreFooter } from './LoadMoreFooter';
import { type ListSettings, PagedList } from './PagedList';
import { PullControl } from './PullControl';
import { Rows } from './Rows';
import { underKeyboard } from './underKeyboard';
import { Viewport } from './Viewport';

export type { PagedResult } from './PagedList';
export { PagedList, rowsOf } from './PagedList';

type ScrollEvents = Pick<
  ScrollViewProps,
  'onScroll' | 'onScrollEndDrag' | 'onMomentumScrollEnd' | 'onTouchEnd' | 'onResponderRelease'
>;

type Part<A extends unknown[] = []> = ReactNode | ((...values: A) => ReactNode);

export interface RefreshViewProps<Row = any> extends ListSettings<Row>, ScrollEvents {
  /** Receives the list, with which a screen reloads it. */
  getRef?: (list: PagedList<Row>) => void;
  getScrollViewRef?: (view: ScrollView | null) => void;
  /** Distance from the end, in screen units, within which scrolling loads more. */
  diffHeight?: number;
  enableRefreshControl?: boolean;
  /** When it is pulled by hand, for what else the screen shows. */
  onPull?: () => unknown;
  progressViewOffset?: number;
  pullState?: unknown;
  renderHeader?: Part<[count: number, loading: boolean, more: { pullState?: unknown }]>;
  renderListPrevfix?: Part;
  renderListSuffix?: Part;
  /** What is missing when there are no rows; as a record, also a hint and the way to change it. */
  empty?: string | ComponentProps<typeof Empty>;
  loadingText?: string;
  /** In place of the two above, for a look of its own. */
  renderLoading?: Part;
  renderEmpty?: Part;
  /** Below fewer rows than a page has. */
  renderUnEnough?: Part;
  renderFooter?: Part<[count: number, loading: boolean]>;
  /** In place of the line that loads more. */
  renderAllLoaded?: Part;
  flex?: boolean;
  style?: StyleProp<ViewStyle>;
  listStyle?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
  stickyHeaderIndices?: number[];
  scrollEventThrottle?: number;
  /** Starts with `page` and `list` and loads nothing by itself. */
  disableInit?: boolean;
  page?: number;
  list?: Row[];
  force?: boolean;
  children?: ReactNode;
}

type Asks<Data> = (page: number) => Promise<{ data?: Data | null } | undefined>;

/** The rows have the type that the request `gives`, unless they are made of something else, or there are none. */
type Source<Row> =
  | { api?: Asks<Row[] | { page_list?: Row[] | null } | { data?: Row[] | null }> }
  | ({ api: (page: number) => unknown } & (
      | { beforeMap: unknown }
      | { map: unknown }
      | { renderItem?: undefined }
    ));

function firstState<Row>(props: RefreshViewProps<Row>) {
  const { disableInit, page = 1, list = [], force } = props;
  const rows = new PagedList<Row>(props);
  const isGiven = Boolean(disableInit || (page > 1 && !force));
  if (isGiven) Object.assign(rows, { page, list, loading: false });
  return { rows, isGiven, viewport: new Viewport() };
}

const sheet = { filling: { flex: 1 }, growing: { flexGrow: 1 } } as const;

/** Parts are functions; a ready element does as well. */
const draw = <A extends unknown[]>(part: Part<A>, ...values: A): ReactNode =>
  typeof part === 'function' ? part(...values) : part;

/** The children that there are: the scroll views count the sticky ones differently where some are empty. */
const present = ({ props }: ReactElement<{ children?: ReactNode }>) => Children.toArray(props.children);

/** What stands in place of the rows. A first page that failed never looks like an empty list. */
function blank({ loading, failure, pull }: PagedList<any>, props: RefreshViewProps<any>): ReactNode {
  const { renderLoading, renderEmpty, renderItem, empty = '暂无数据' } = props;
  if (loading) return draw(renderLoading) ?? (renderItem && <Loading text={props.loadingText} />);
  if (failure && (renderItem || renderEmpty)) return <Failed failure={failure} onRetry={pull} />;
  return (
    draw(renderEmpty) ?? (renderItem && <Empty {...(typeof empty === 'string' ? { text: empty } : empty)} />)
  );
}

/**
 * The paged list: loads a page at a time, reloads when it is pulled down, loads on near its end, and draws only
 * the rows near the screen. Without `renderItem` it is a scroll view that reloads when pulled.
 */
export const RefreshView = observer((props: RefreshViewProps) => {
  const { renderItem, loadMore = true, enableRefreshControl = true, flex, children } = props;
  const [{ rows, isGiven, viewport }] = useState(() => firstState(props));
  const [top, setTop] = useState(0);
  rows.settings = props;

  const view = useRef<ScrollView>(null);
  const newest = useRef(props);
  newest.current = props;
  useLayoutEffect(() => {
    const attach = (scroll: ScrollView | null) => {
      rows.scroll = scroll;
      newest.current.getRef?.(rows);
      newest.current.getScrollViewRef?.(scroll);
    };
    attach(view.current);
    return () => attach(null);
  }, [rows]);

  const firstLoad = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => {
    if (isGiven) return;
    firstLoad.current = setTimeout(() => rows.fetchList(true), 100);
    return () => clearTimeout(firstLoad.current);
  }, [rows, isGiven]);

  // Here, and not where a screen sets its text: only now `api` asks the new question.
  const question = JSON.stringify(props.question);
  const asked = useRef(question);
  useLayoutEffect(() => {
    if (asked.current === question) return;
    asked.current = question;
    clearTimeout(firstLoad.current);
    viewport.scrolledTo(0);
    rows.restart();
  }, [rows, viewport, question]);

  const follow = (event: NativeSyntheticEvent<NativeScrollEvent>) => {
    props.onScroll?.(event);
    const { contentOffset, layoutMeasurement, contentSize } = event.nativeEvent;
    const end = contentSize.height - (props.diffHeight || 50);
    viewport.scrolledTo(contentOffset.y);
    if (contentOffset.y + layoutMeasurement.height >= end) rows.reachEnd();
  };

  const { loading, failure } = rows;
  const count = rows.list.length;
  return (
    <>
      {/* Also in sight of who has scrolled far down. */}
      {count > 0 && <FailureBar text={failure?.message} onRetry={rows.pull} />}
      <ScrollView
        ref={view}
        // Rows without a button could not be scrolled by key in every browser.
        tabIndex={0}
        {...underKeyboard}
        showsVerticalScrollIndicator={false}
        refreshControl={
          enableRefreshControl ? (
            <PullControl
              refreshing={loading && !rows.isLoadingMore && (count > 0 || !renderItem) && viewport.isAtStart}
              onRefresh={() => {
                props.onPull?.();
                rows.pullDown();
              }}
              progressViewOffset={props.progressViewOffset}
            />
          ) : undefined
        }
        onLayout={({ nativeEvent }) => viewport.resizedTo(nativeEvent.layout.height)}
        onScroll={follow}
        scrollEventThrottle={props.scrollEventThrottle ?? 16}
        onScrollEndDrag={props.onScrollEndDrag}
        onMomentumScrollEnd={props.onMomentumScrollEnd}
        onTouchEnd={props.onTouchEnd}
        onResponderRelease={props.onResponderRelease}
        stickyHeaderIndices={props.stickyHeaderIndices}
        style={[flex && sheet.filling, props.style]}
        contentContainerStyle={[flex && sheet.growing, props.contentStyle]}
      >
        {present(
          <>
            {draw(props.renderHeader, count, loading, { pullState: props.pullState })}
            <View style={props.listStyle} onLayout={(event) => setTop(event.nativeEvent.layout.y)}>
              {draw(props.renderListPrevfix)}
              {renderItem && (
                <Rows
                  key={question}
                  rows={rows}
                  renderItem={renderItem}
                  viewport={viewport}
                  top={top}
                  blockStyle={props.listStyle}
                />
              )}
              {draw(props.renderListSuffix)}
            </View>
            {children}
            {!count && blank(rows, props)}
            {count > 0 && count < rows.getPerPage() && draw(props.renderUnEnough)}
            {draw(props.renderFooter, count, loading)}
            {count > 0 && loadMore && (draw(props.renderAllLoaded) ?? <LoadMoreFooter rows={rows} />)}
          </>,
        )}
      </ScrollView>
    </>
  );
}) as <Row = unknown>(props: Omit<RefreshViewProps<Row>, 'api'> & Source<Row>) => ReactNode;

export { RefreshView as AnimatedPullToRefresh };
