import { confirm, notice } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { stillHere } from 'kovan-state/scope';
import { now } from 'kovan-util/clock';
import { handled } from 'kovan-util/failure';
import { PromptLines } from '@/components/PromptLines';
import { getSeconds } from '@/stores/equipment/opening';
import { askDuration } from './LightDurationChooser';

const keyOf = (id: number) => `groundlight-${id}`;

/** A light that this device has switched on stays on until its court has opened. */
async function whyLocked(id: number): Promise<string | undefined> {
  const secondsOf = (light: number) => getSeconds(keyOf(light));
  if (id) {
    const seconds = await secondsOf(id);
    return seconds > 0 ? `正在开场中，请${seconds}秒后再试...` : undefined;
  }
  const lights = rootStore.equipmentSub.open_lamp_list;
  const seconds = await Promise.all(lights.map((light) => secondsOf(light.id)));
  const locked = lights.filter((_, at) => seconds[at] > 0).map(({ name }) => name.replace('灯', ''));
  return locked.length ? `${locked.join('、')}正在开场中，请稍后再试...` : undefined;
}

async function send(id: number, isOn: boolean, duration?: string) {
  const { equipmentSub } = rootStore;
  const refusal = isOn ? undefined : await whyLocked(id);
  if (refusal) return equipmentSub.rejectWith(refusal);
  const switched = await equipmentSub.switchGroundLight(id, isOn, duration);
  for (const one of switched) await getSeconds(keyOf(one), isOn ? now().unix() : 0);
  equipmentSub.toastSuccess('操作成功');
}

async function run(id: number, isOn: boolean) {
  const isHere = stillHere();
  const goOn = async (duration?: string) => isHere() && send(id, isOn, duration);
  const prompt = await rootStore.equipmentSub.checkGroundLight(id, isOn);
  if (!prompt) return goOn();
  if (!isHere()) return;
  const { mode, title } = prompt;
  const content = <PromptLines>{prompt.content}</PromptLines>;
  const buttons = {
    confirmText: prompt.confirm_text || '确定',
    cancelText: prompt.cancel_text || '取消',
  };
  if (mode === 0) await notice({ title, content, alertText: '知道了' });
  if (mode === 1 && (await confirm({ title, content, ...buttons }))) await goOn();
  if (mode === 2) await askDuration({ prompt, ...buttons }, goOn);
}

/** Switches a court light, or with the id 0 all of them, as far as the servers let it. */
export const switchLights = (id: number, isOn: boolean) => handled(run(id, isOn));
