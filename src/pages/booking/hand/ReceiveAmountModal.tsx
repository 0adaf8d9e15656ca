import { DialogInput } from 'kovan-component/dialogInput';
import { receivedEvent } from './events';

interface ReceiveAmountModalProps {
  /** Yuan. */
  defaultValue: number;
  onChange: (yuan: number) => void;
}

export const ReceiveAmountModal = (props: ReceiveAmountModalProps) => (
  <DialogInput {...props} eventName={receivedEvent} title="实收金额（元）" />
);
