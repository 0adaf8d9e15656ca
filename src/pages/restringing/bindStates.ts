import type { BindOrder } from '@/stores/restringing/wireBindService';
import type { OrderAction } from './orderActions';

interface ActionButton {
  text: string;
  act: OrderAction;
}

interface BindState {
  /** Buttons on the order's card in a list. They follow the buttons that every card has. */
  buttons?: ActionButton[];
  /** Buttons at the bottom of the order's page. The last one is the main button. */
  bottomButtons: ActionButton[];
  /** Returns the heading of the order's page. */
  title?: (order: BindOrder) => string | undefined;
  /** Whether the order is over, so that it can't be ended any more. */
  isOver?: boolean;
}

const contact: ActionButton = { text: '联系球友', act: 'contact' };
const remind: ActionButton = { text: '再次通知', act: 'notify' };
const returnButtons: ActionButton[] = [
  { text: '开门', act: 'openDoor' },
  { text: '通知球友', act: 'notify' },
];

/**
 * What the venue can do with an order, by its `bind_status`. In states that are missing here, the venue waits
 * for the player.
 */
const bindStates: { [status: number]: BindState | undefined } = {
  2: {
    buttons: [{ text: '取拍绑线', act: 'openDoor' }],
    bottomButtons: [{ text: '开门取拍，开始绑线', act: 'openDoor' }],
  },
  3: { buttons: returnButtons, bottomButtons: returnButtons },
  4: { buttons: [remind], bottomButtons: [contact, remind], title: ({ status_desc }) => status_desc },
  9: { bottomButtons: [contact], title: () => '球友已取拍，订单完成', isOver: true },
  10: { bottomButtons: [contact], title: () => '您已强制结束订单', isOver: true },
};

export const stateOf = ({ bind_status }: BindOrder) => bindStates[Number(bind_status)];

/** The tabs of the order list. `code` is the `bill_stage` of the tab's orders. */
export const stages = [
  { label: '全部', code: '21,22,23,24' },
  { label: '待绑线', code: '21' },
  { label: '绑线中', code: '22' },
  { label: '待取拍', code: '23' },
  { label: '订单完成', code: '24' },
];
