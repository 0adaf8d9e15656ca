import { PickerBase } from 'kovan-state/picker/PickerBase';
import { payTypes } from '@/stores/booking/cartOrder';

class PayTypePicker extends PickerBase {
  override list = payTypes;

  override map(position: number): number {
    return position + 1;
  }

  /** Opens at that code and answers the chosen one. */
  override pickerWith(code = 1): Promise<number> {
    this.value = code - 1;
    return super.pickerWith();
  }
}

/** How an order is paid. */
export const PayType = new PayTypePicker();
