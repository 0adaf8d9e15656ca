import type { BindOrder } from '@/stores/restringing/wireBindService';
import type { OrderAction } from './orderActions';

interface ActionButton {
  text: string;
  act: OrderAction;
}

interface BindState {
  /** On the card of a list, behind what every order offers. */
  buttons?: ActionButton[];
  /** At the foot of the order's page; the last is what comes next. */
  bar: ActionButton[];
  /** Heads the order's page. */
  title?: (order: BindOrder) => string | undefined;
  /** Nothing is left to be ended. */
  isOver?: boolean;
}

const contact: ActionButton = { text: '联系球友', act: 'contact' };
const remind: ActionButton = { text: '再次通知', act: 'notify' };
const putBack: ActionButton[] = [
  { text: '开门', act: 'openDoor' },
  { text: '通知球友', act: 'notify' },
];

/** What the venue does with an order in each of its states. In any other it waits for the player. */
const bindStates: { [status: number]: BindState | undefined } = {
  2: {
    buttons: [{ text: '取拍绑线', act: 'openDoor' }],
    bar: [{ text: '开门取拍，开始绑线', act: 'openDoor' }],
  },
  3: { buttons: putBack, bar: putBack },
  4: { buttons: [remind], bar: [contact, remind], title: ({ status_desc }) => status_desc },
  9: { bar: [contact], title: () => '球友已取拍，订单完成', isOver: true },
  10: { bar: [contact], title: () => '您已强制结束订单', isOver: true },
};

export const stateOf = ({ bind_status }: BindOrder) => bindStates[Number(bind_status)];

/** The tabs of the order list. */
export const stages = [
  { label: '全部', code: '21,22,23,24' },
  { label: '待绑线', code: '21' },
  { label: '绑线中', code: '22' },
  { label: '待取拍', code: '23' },
  { label: '订单完成', code: '24' },
];
