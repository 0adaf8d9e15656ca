import { MainButton } from 'kovan-component/ActionButton';
import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';
import { tapToSettlement } from './actions';

/** Grey while there is nothing to transfer; a tap then says so. */
export const TransferButton = observer(({ text }: { text: string }) => {
  const { canSettlement } = rootStore;
  return (
    <MainButton
      disabled={!canSettlement.canTransfer}
      busy={canSettlement.loading('checkCanSettlement')}
      onPress={tapToSettlement}
      onDisabledPress={tapToSettlement}
    >
      {text}
    </MainButton>
  );
});
