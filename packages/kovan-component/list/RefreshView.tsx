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
import { listKeyboardProps } from './listKeyboardProps';
import { type ListSettings, PagedList } from './PagedList';
import { PullControl } from './PullControl';
import { Rows } from './Rows';
import { Viewport } from './Viewport';

export type { PagedResult } from './PagedList';
export { PagedList, rowsOf } from './PagedList';

type ScrollEvents = Pick<
  ScrollViewProps,
  'onScroll' | 'onScrollEndDrag' | 'onMomentumScrollEnd' | 'onTouchEnd' | 'onResponderRelease'
>;

type Renderable<A extends unknown[] = []> = ReactNode | ((...values: A) => ReactNode);

export interface RefreshViewProps<Row = any> extends ListSettings<Row>, ScrollEvents {
  /** Receives the list, so that a screen can reload it. */
  getRef?: (list: PagedList<Row>) => void;
  getScrollViewRef?: (view: ScrollView | null) => void;
  /** Distance from the end, in screen units, within which scrolling loads more. */
  diffHeight?: number;
  enableRefreshControl?: boolean;
  /** Called on pull-to-refresh, so that the screen can also reload what it shows besides the list. */
  onPull?: () => unknown;
  progressViewOffset?: number;
  pullState?: unknown;
  renderHeader?: Renderable<[count: number, loading: boolean, more: { pullState?: unknown }]>;
  renderListPrevfix?: Renderable;
  renderListSuffix?: Renderable;
  /** Text for a list without rows, or the props of an `Empty`, which can also have a hint and a button. */
  empty?: string | ComponentProps<typeof Empty>;
  loadingText?: string;
  /**
   * `renderLoading` is shown instead of the loading indicator with `loadingText`, and `renderEmpty` instead
   * of `empty`.
   */
  renderLoading?: Renderable;
  renderEmpty?: Renderable;
  /** Shown below the rows if there are fewer of them than `perpage`. */
  renderUnEnough?: Renderable;
  renderFooter?: Renderable<[count: number, loading: boolean]>;
  /** Replaces the footer that loads more rows. Shown even if not all rows are loaded, despite the name. */
  renderAllLoaded?: Renderable;
  flex?: boolean;
  style?: StyleProp<ViewStyle>;
  listStyle?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
  stickyHeaderIndices?: number[];
  scrollEventThrottle?: number;
  /** Starts with the given `page` and `list`, without loading anything. */
  disableInit?: boolean;
  page?: number;
  list?: Row[];
  force?: boolean;
  children?: ReactNode;
}

type PageApi<Data> = (page: number) => Promise<{ data?: Data | null } | undefined>;

/**
 * Makes the compiler check that `api` returns rows of the type `Row`. Not checked if `beforeMap` or `map`
 * converts the rows, or if there is no `renderItem`.
 */
type Source<Row> =
  | { api?: PageApi<Row[] | { page_list?: Row[] | null } | { data?: Row[] | null }> }
  | ({ api: (page: number) => unknown } & (
      | { beforeMap: unknown }
      | { map: unknown }
      | { renderItem?: undefined }
    ));

/** Creates the state of a list. `rows` is the list object; the rows themselves are in `rows.list`. */
function firstState<Row>(props: RefreshViewProps<Row>) {
  const { disableInit, page = 1, list = [], force } = props;
  const rows = new PagedList<Row>(props);
  const hasInitialRows = Boolean(disableInit || (page > 1 && !force));
  if (hasInitialRows) Object.assign(rows, { page, list, loading: false });
  return { rows, hasInitialRows, viewport: new Viewport() };
}

const sheet = { filling: { flex: 1 }, growing: { flexGrow: 1 } } as const;

/** Renders a part of the list, given as a function or as an element. */
const renderPart = <A extends unknown[]>(part: Renderable<A>, ...values: A): ReactNode =>
  typeof part === 'function' ? part(...values) : part;

/**
 * Returns the element's children without `null` and `false`, because platforms differ in whether they count
 * those for `stickyHeaderIndices`.
 */
const presentChildren = ({ props }: ReactElement<{ children?: ReactNode }>) =>
  Children.toArray(props.children);

/**
 * Renders the loading, error or empty state while there are no rows. A failed first page must not look like
 * an empty list.
 */
function renderPlaceholder(
  { loading, failure, pull }: PagedList<any>,
  props: RefreshViewProps<any>,
): ReactNode {
  const { renderLoading, renderEmpty, renderItem, empty = '暂无数据' } = props;
  if (loading) return renderPart(renderLoading) ?? (renderItem && <Loading text={props.loadingText} />);
  if (failure && (renderItem || renderEmpty)) return <Failed failure={failure} onRetry={pull} />;
  return (
    renderPart(renderEmpty) ??
    (renderItem && <Empty {...(typeof empty === 'string' ? { text: empty } : empty)} />)
  );
}

/**
 * A paged list with pull-to-refresh: loads a page at a time, loads more near its end, and draws only the rows
 * near the screen. Without `renderItem` it is a scroll view with pull-to-refresh.
 */
export const RefreshView = observer((props: RefreshViewProps) => {
  const { renderItem, loadMore = true, enableRefreshControl = true, flex, children } = props;
  const [{ rows, hasInitialRows, viewport }] = useState(() => firstState(props));
  const [top, setTop] = useState(0);
  rows.settings = props;

  const view = useRef<ScrollView>(null);
  const latestProps = useRef(props);
  latestProps.current = props;
  useLayoutEffect(() => {
    const attach = (scroll: ScrollView | null) => {
      rows.scroll = scroll;
      latestProps.current.getRef?.(rows);
      latestProps.current.getScrollViewRef?.(scroll);
    };
    attach(view.current);
    return () => attach(null);
  }, [rows]);

  const firstLoad = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => {
    if (hasInitialRows) return;
    // Wait briefly, so that a query that changes while the screen opens causes only one request.
    firstLoad.current = setTimeout(() => rows.fetchList(true), 100);
    return () => clearTimeout(firstLoad.current);
  }, [rows, hasInitialRows]);

  // Restart here rather than where the screen sets its search text: `api` uses the new query only after this
  // render.
  const query = JSON.stringify(props.queryKey);
  const latestQuery = useRef(query);
  useLayoutEffect(() => {
    if (latestQuery.current === query) return;
    latestQuery.current = query;
    clearTimeout(firstLoad.current);
    viewport.scrolledTo(0);
    rows.restart();
  }, [rows, viewport, query]);

  const handleScroll = (event: NativeSyntheticEvent<NativeScrollEvent>) => {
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
      {/* Outside the scroll view, so that it stays visible when the list is scrolled. */}
      {count > 0 && <FailureBar text={failure?.message} onRetry={rows.pull} />}
      <ScrollView
        ref={view}
        // Focusable, because some browsers can't scroll by keyboard if the rows have no buttons.
        tabIndex={0}
        {...listKeyboardProps}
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
        onScroll={handleScroll}
        scrollEventThrottle={props.scrollEventThrottle ?? 16}
        onScrollEndDrag={props.onScrollEndDrag}
        onMomentumScrollEnd={props.onMomentumScrollEnd}
        onTouchEnd={props.onTouchEnd}
        onResponderRelease={props.onResponderRelease}
        stickyHeaderIndices={props.stickyHeaderIndices}
        style={[flex && sheet.filling, props.style]}
        contentContainerStyle={[flex && sheet.growing, props.contentStyle]}
      >
        {presentChildren(
          <>
            {renderPart(props.renderHeader, count, loading, { pullState: props.pullState })}
            <View style={props.listStyle} onLayout={(event) => setTop(event.nativeEvent.layout.y)}>
              {renderPart(props.renderListPrevfix)}
              {renderItem && (
                <Rows
                  key={query}
                  rows={rows}
                  renderItem={renderItem}
                  viewport={viewport}
                  top={top}
                  blockStyle={props.listStyle}
                />
              )}
              {renderPart(props.renderListSuffix)}
            </View>
            {children}
            {!count && renderPlaceholder(rows, props)}
            {count > 0 && count < rows.getPerPage() && renderPart(props.renderUnEnough)}
            {renderPart(props.renderFooter, count, loading)}
            {count > 0 && loadMore && (renderPart(props.renderAllLoaded) ?? <LoadMoreFooter rows={rows} />)}
          </>,
        )}
      </ScrollView>
    </>
  );
}) as <Row = unknown>(props: Omit<RefreshViewProps<Row>, 'api'> & Source<Row>) => ReactNode;

export { RefreshView as AnimatedPullToRefresh };
