import { toJson } from 'kovan-util/tools';
import type { EquipmentOptRecord, TimerTimes } from '@/stores/equipment/types';
import { timeDuringText, timeWeekText } from '@/stores/equipment/weekdays';

interface Details extends Partial<TimerTimes> {
  /** Name of the operated device. */
  name?: string;
  /** Id of the timer's light. */
  equipment_sub_id?: number;
  /** The timer's new settings, if it was changed. */
  new?: Details;
}

/** Functions that return the name of a court or a light by its id, or '' if there is none. */
export interface NameLookup {
  ground: (id: number) => string;
  light: (id: number) => string;
}

const [off, on, added, updated, deleted] = [0, 1, 2, 3, 4];
const verbs = ['关掉', '开启', '新增', '更新', '删除'];

type Operation = Pick<EquipmentOptRecord, 'opt_reason'> & { e_type: number; opt_type: number; desc: string };

/**
 * Whether to use the text from the servers, which have their own wording for the times at which the door is
 * kept open.
 */
const usesServerText = ({ opt_type, opt_reason, desc }: Operation) =>
  opt_type === on
    ? opt_reason === 'gate-keep-open-period' || (opt_reason === 'gate-keep-open' && desc !== '门禁常开')
    : opt_reason === 'delete-gate-keep-open-period';

function equipmentSentence(operation: Operation, ground: string, name: string) {
  const { e_type, opt_type, desc } = operation;
  const isSwitch = opt_type === on || opt_type === off;
  if (e_type === 1 && isSwitch) return `手动${verbs[opt_type]}${ground}${name}`;
  if (e_type !== 2 || !(isSwitch || opt_type === deleted) || usesServerText(operation)) return '';
  return `手动${verbs[opt_type]}${ground}${name === ground ? desc : name}`;
}

function timerSentence(opt_type: number, details: Details, light: NameLookup['light']) {
  const timer = opt_type === updated ? details.new : details;
  if (!timer) return '';
  const name = light(Number(timer.equipment_sub_id));
  if (opt_type === on || opt_type === off) return `手动${verbs[opt_type]}${name}设置定时开灯`;
  if (timer.open_time_clock === undefined) return '';
  const times = `${timeWeekText(timer)} ${timeDuringText(timer)}`;
  if (opt_type === added || opt_type === updated) return `对${name}设置定时开灯：${times}`;
  return opt_type === deleted ? `删除 ${name}设置定时：${times}` : '';
}

/** Returns a sentence that says what was done, or the servers' text if no sentence can be made. */
export function sentenceOf(record: EquipmentOptRecord, names: NameLookup): string {
  const { extra, opt_reason } = record;
  const [event, e_type, opt_type] = [record.event_type, record.e_type, record.opt_type].map(Number);
  const ground = names.ground(Number(record.ground_id));
  const desc = record.opt_desc || '';
  const details = toJson<Details>(extra);
  const name = details.name || '';
  let sentence = '';
  if (!extra || extra === '{}') sentence = desc;
  else if (event === 1) sentence = equipmentSentence({ e_type, opt_type, opt_reason, desc }, ground, name);
  else if (event === 2) sentence = timerSentence(opt_type, details, names.light);
  return sentence || desc || `${verbs[opt_type] ?? '操作'}${ground}${name || '设备'}`;
}
