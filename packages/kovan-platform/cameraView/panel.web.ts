import { onBackKey } from '../backKey';
import { elementFactory } from '../simulation/element';
import { doorOf, keepOpenLabel, type Panel, periodLabel } from './look';
import type { ViewCamera, ViewEvents, ViewOptions } from './types';

const styles = {
  view: 'position:fixed;inset:0;z-index:2147483646;display:flex;justify-content:center;background:#000;font-family:sans-serif;color:#fff',
  column:
    'display:flex;flex-direction:column;width:100%;max-width:480px;box-sizing:border-box;padding:12px 16px 24px',
  head: 'display:flex;align-items:center;gap:8px;min-height:48px',
  title: 'flex:1;font-size:18px;font-weight:bold;overflow-wrap:anywhere',
  picture:
    'flex:1;display:flex;flex-direction:column;align-items:center;justify-content:center;gap:8px;margin:8px 0 16px;border-radius:12px;background:linear-gradient(#2c2c2c,#1e1e1e);font-size:14px;color:#b4b4b4;text-align:center',
  live: 'padding:2px 10px;border-radius:10px;background:#c92a0e;color:#fff;font-size:13px',
  note: 'min-height:22px;margin-bottom:12px;text-align:center;font-size:15px;color:#ffbc00',
  doors: 'display:grid;grid-template-columns:1fr 1fr;gap:12px',
  button:
    'min-height:48px;padding:6px 12px;border:0;border-radius:12px;background:#3a3a3a;color:#fff;font:inherit;font-size:16px;cursor:pointer',
} as const;

const createElement = elementFactory(styles);

function button(text: string, onPress: () => unknown) {
  const element = createElement('button', 'button', text);
  element.onclick = onPress;
  return element;
}

function setDisabled(element: HTMLButtonElement, isDisabled: boolean) {
  element.disabled = isDisabled;
  element.style.opacity = isDisabled ? '0.4' : '1';
}

export function showPanel(
  camera: ViewCamera,
  { name, speaks, keepsOpen = 0, setsPeriod }: ViewOptions,
  events: () => ViewEvents | undefined,
): Panel {
  const view = createElement('div', 'view');
  view.setAttribute('role', 'dialog');
  view.setAttribute('aria-label', `监控：${name}`);
  const column = createElement('div', 'column');
  const head = createElement('div', 'head');
  const title = createElement('div', 'title', name);
  const note = createElement('div', 'note');
  note.setAttribute('role', 'status');
  const picture = createElement('div', 'picture');
  picture.append(
    createElement('span', 'live', speaks ? '对讲中' : '直播'),
    '浏览器模拟：手机上这里是监控画面',
  );

  const remove = () => {
    stopBack();
    view.remove();
  };
  const close = () => {
    remove();
    events()?.closed();
  };
  const stopBack = onBackKey(() => {
    close();
    return true;
  });
  const rename = () => {
    const text = window.prompt('摄像头名称', title.textContent ?? '');
    if (text === null) return;
    if (text) title.textContent = text;
    events()?.rename(text);
  };
  head.append(title, button('改名', rename), button('关闭', close));

  let isKeptOpen = keepsOpen > 0;
  const doors = {
    open: button('开门', () => events()?.openDoor()),
    keepOpen: button('', () => events()?.keepOpenDoor(isKeptOpen ? '0' : '1')),
    alarm: button('关闭报警', () => events()?.closeAlarm()),
    period: button('常开时段', () => events()?.setPeriod('1')),
    endPeriod: button('删除常开时段', () => events()?.endPeriod('1')),
  };
  const drawKeep = (countdown = '') => {
    doors.keepOpen.textContent = keepOpenLabel(isKeptOpen, countdown);
  };
  drawKeep();
  setDisabled(doors.alarm, true);
  doors.endPeriod.hidden = true;
  column.append(head, picture, note);
  if (camera.isEntrance) {
    const grid = createElement('div', 'doors');
    grid.append(doors.open, doors.keepOpen, doors.alarm);
    if (setsPeriod) grid.append(doors.period, doors.endPeriod);
    column.append(grid);
  }
  view.append(column);
  document.body.append(view);
  if (camera.isEntrance) events()?.askDoor();

  return {
    remove,
    tell(text) {
      note.textContent = text;
    },
    setDoor(texts) {
      const door = doorOf(texts);
      setDisabled(doors.open, door.disabled.open);
      setDisabled(doors.keepOpen, door.disabled.keepOpen);
      setDisabled(doors.alarm, door.disabled.alarm);
      isKeptOpen = door.isKeptOpen;
      drawKeep(door.countdown);
    },
    setPeriod(start, end, isDefault) {
      doors.period.textContent = periodLabel(start, end, isDefault);
      doors.endPeriod.hidden = isDefault;
    },
  };
}
