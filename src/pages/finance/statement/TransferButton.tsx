import { MainButton } from 'kovan-component/ActionButton';
import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';
import { tapToSettlement } from './actions';

interface TransferButtonProps {
  text: string;
  /** If false, the request that checks the transfer doesn't contain its amount. */
  checksAmount?: boolean;
}

/**
 * Button that starts the transfer of the statement's amount. It is grey while there is nothing to transfer,
 * and a tap then shows a toast saying so.
 */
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
