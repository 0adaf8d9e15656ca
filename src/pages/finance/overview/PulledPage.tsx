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

/** Says that one of the answers is missing, and asks for those again. */
export function FailureOf({ answers }: { answers: Reloadable[] }) {
  const failed = answers.filter(({ failure }) => failure);
  const retry = () => Promise.all(failed.map(({ reload }) => reload()));
  return <FailureBar text={failed[0]?.failure?.message} onRetry={retry} />;
}

interface PulledPageProps {
  answers: Reloadable[];
  /** Stays at the top. */
  header?: ReactNode;
  children: ReactNode;
}

/** Cards whose answers are asked for again when they are pulled down. */
export const PulledPage = ({ answers, header, children }: PulledPageProps) => (
  <SafeView>
    {header}
    <FailureOf answers={answers} />
    <RefreshView
      flex
      disableInit
      loadMore={false}
      api={() => Promise.all(answers.map(({ reload }) => reload()))}
    >
      <Column style={styles.cards}>{children}</Column>
    </RefreshView>
  </SafeView>
);
