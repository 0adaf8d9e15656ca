import { MainButton } from 'kovan-component/ActionButton';
import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';
import { tapToSettlement } from './actions';

interface TransferButtonProps {
  text: string;
  /** No: the servers' check isn't told the amount. */
  checksAmount?: boolean;
}

/** Grey while there is nothing to transfer; a tap then says so. */
export const TransferButton = observer(({ text, checksAmount }: TransferButtonProps) => {
  const { canSettlement } = rootStore;
  const press = () => tapToSettlement(checksAmount);
  return (
    <MainButton
      disabled={!canSettlement.canTransfer}
      busy={canSettlement.loading('checkCanSettlement')}
      onPress={press}
      onDisabledPress={press}
    >
      {text}
    </MainButton>
  );
});
