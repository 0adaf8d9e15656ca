import { MainButton } from 'kovan-component/ActionButton';
import { Choice } from 'kovan-component/Choice';
import { Row } from 'kovan-component/layout';
import { Sheet } from 'kovan-component/Sheet';
import { Empty, Failed, Loading } from 'kovan-component/states';
import { rootStore } from 'kovan-state/rootStore';
import { toastInfo } from 'kovan-state/toast';
import { useRequest } from 'kovan-state/useRequest';
import { createStyle } from 'kovan-style/style';
import { screenHeight } from 'kovan-style/units';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { ScrollView } from 'react-native';
import { CompositeDialogs } from '@/components/service/CompositeDialogs';

const styles = createStyle({ chips: { columnGap: 16, paddingLeft: 32, paddingTop: 24 } });

function refuseWholeVenue() {
  const { alertOther } = rootStore;
  alertOther.tapConfirmBase({
    contentText: '包场不能选择全部片场，如需包下整个场馆或暂停营业，请联系客服',
    confirmText: '联系客服',
    callback: () => CompositeDialogs.tapContactCustomerService({ alert: alertOther }),
  });
}

interface BlockGroundPickerProps {
  selected: number[];
  /**
   * Called with the ids of the chosen courts, in the order of selection, or with `undefined` if the sheet was
   * closed.
   */
  onAnswer: (ids?: number[]) => void;
}

export const BlockGroundPicker = observer(({ selected, onAnswer }: BlockGroundPickerProps) => {
  const { ground, stadium } = rootStore;
  const { loading, failure, reload } = useRequest(async () => ({ data: await ground.fetchListWithCache() }));
  const grounds = ground.list.data;
  const [ticked, setTicked] = useState(selected);
  // Leave out courts that the block still contains, but that the venue no longer has.
  const chosen = ticked.filter((id) => ground.groundById(id));

  function toggle(id: number) {
    if (chosen.includes(id)) return setTicked(chosen.filter((other) => other !== id));
    const isLast = chosen.length + 1 >= grounds.length;
    if (isLast && !stadium.IsLimitAI() && !stadium.IsLimitAI(2)) return refuseWholeVenue();
    setTicked([...chosen, id]);
  }
  const submit = () => (chosen.length ? onAnswer(chosen) : toastInfo('请选择“片场”'));

  return (
    <Sheet
      visible
      title="选择片场"
      scrollable={false}
      onClose={() => onAnswer()}
      footer={
        <MainButton disabled={!chosen.length} onDisabledPress={submit} onPress={submit}>
          确定
        </MainButton>
      }
    >
      <ScrollView style={{ maxHeight: screenHeight * 0.6 }}>
        {grounds.length ? (
          <Row wrap style={styles.chips}>
            {grounds.map(({ id, name }) => (
              <Choice
                key={id}
                multiple
                width={160}
                checked={chosen.includes(Number(id))}
                onPress={() => toggle(Number(id))}
              >
                {name}
              </Choice>
            ))}
          </Row>
        ) : failure ? (
          <Failed failure={failure} onRetry={reload} />
        ) : loading ? (
          <Loading />
        ) : (
          <Empty text="暂无片场" />
        )}
      </ScrollView>
    </Sheet>
  );
});
