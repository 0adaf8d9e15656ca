import { Card } from 'kovan-component/layout';
import { Empty, Failed, FailureBar, Loading } from 'kovan-component/states';
import { rootStore } from 'kovan-state/rootStore';
import { useRequest } from 'kovan-state/useRequest';
import { styles } from 'kovan-style/style';
import { ignoreFailure } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { ScrollView } from 'react-native';
import type { VenueAgreement } from '@/stores/venue/stadiumService';
import { AgreementRow } from './AgreementRow';
import { openAgreement, openRule, signingTextOf } from './rows';

interface ListProps {
  rows: VenueAgreement[];
  /** Reloads `rows`, and shows a toast if that fails. */
  load: () => Promise<unknown>;
  empty: string;
  stateOf?: (row: VenueAgreement) => string | undefined;
  onOpen: (row: VenueAgreement) => void;
}

const List = observer(({ rows, load, empty, stateOf, onOpen }: ListProps) => {
  const { loading, failure, reload } = useRequest(async () => ({ data: await load() }), [], { quiet: true });
  const placeholder = loading ? (
    <Loading />
  ) : failure ? (
    <Failed failure={failure} onRetry={reload} />
  ) : (
    <Empty text={empty} />
  );
  return (
    <Card flex color="white" overflow="hidden" style={styles.mtb16}>
      {rows.length > 0 && <FailureBar text={failure && '加载失败'} onRetry={reload} />}
      {rows.length ? (
        <ScrollView>
          {rows.map((row, at) => (
            <AgreementRow key={at} row={row} state={stateOf?.(row)} onPress={() => onOpen(row)} />
          ))}
        </ScrollView>
      ) : (
        placeholder
      )}
    </Card>
  );
});

function loadAgreements() {
  const { stadium } = rootStore;
  // Ignore a failure: without the videos, only their links are missing from the receipts.
  ignoreFailure(stadium.fetchStadiumVideo());
  return stadium.getAllAgreement();
}

export const PlatformAgreementTab = observer(() => (
  <List
    rows={rootStore.stadium.agreements}
    load={loadAgreements}
    empty="暂无平台协议"
    stateOf={signingTextOf}
    onOpen={(row) => openAgreement(row, () => ignoreFailure(loadAgreements()))}
  />
));

export const PlatformRuleTab = observer(() => (
  <List
    rows={rootStore.stadium.rules}
    load={rootStore.stadium.getRules}
    empty="暂无平台规定"
    onOpen={openRule}
  />
));
