import { Column } from 'kovan-component/layout';
import { RefreshView } from 'kovan-component/list/RefreshView';
import { SafeView } from 'kovan-component/SafeView';
import { FailureBar } from 'kovan-component/states';
import { createStyle } from 'kovan-style/style';
import type { Failure } from 'kovan-util/failure';
import type { ReactNode } from 'react';

const styles = createStyle({ cards: { gap: 24, paddingTop: 16, paddingBottom: 24 } });

export interface Reloadable {
  failure?: Failure;
  reload: () => Promise<void>;
}

/** Shows the error of the first failed request. A tap retries all requests that have failed. */
export function FailedRequestsBar({ requests }: { requests: Reloadable[] }) {
  const failed = requests.filter(({ failure }) => failure);
  const retry = () => Promise.all(failed.map(({ reload }) => reload()));
  return <FailureBar text={failed[0]?.failure?.message} onRetry={retry} />;
}

interface RefreshablePageProps {
  requests: Reloadable[];
  /** Stays above the scrolling cards. */
  header?: ReactNode;
  children: ReactNode;
}

/** A page of cards with pull-to-refresh, which reloads all `requests`. */
export const RefreshablePage = ({ requests, header, children }: RefreshablePageProps) => (
  <SafeView>
    {header}
    <FailedRequestsBar requests={requests} />
    <RefreshView
      flex
      disableInit
      loadMore={false}
      api={() => Promise.all(requests.map(({ reload }) => reload()))}
    >
      <Column style={styles.cards}>{children}</Column>
    </RefreshView>
  </SafeView>
);
