import { PickerBase } from 'kovan-state/picker/PickerBase';
import { payTypes } from '@/stores/booking/cartOrder';

class PayTypePicker extends PickerBase {
  override list = payTypes;

  override map(position: number): number {
    return position + 1;
  }

  /** Opens the picker at the payment type `code`, and resolves to the code of the chosen one. */
  override pickerWith(code = 1): Promise<number> {
    this.value = code - 1;
    return super.pickerWith();
  }
}

/** Picker for an order's payment type. */
export const PayType = new PayTypePicker();
