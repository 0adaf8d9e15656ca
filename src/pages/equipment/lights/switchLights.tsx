import { confirm, notice } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { stillHere } from 'kovan-state/scope';
import { Failure, handled } from 'kovan-util/failure';
import { PromptLines } from '@/components/robot/PromptLines';
import { getSeconds, lightKey } from '@/stores/equipment/opening';
import { askDuration } from './LightDurationChooser';

/** A light that this device has switched on stays on until its court has opened. */
async function checkLock(id: number) {
  const secondsOf = (light: number) => getSeconds(lightKey(light));
  if (id) {
    const seconds = await secondsOf(id);
    if (seconds > 0) throw new Failure(`正在开场中，请${seconds}秒后再试...`);
    return;
  }
  const lights = rootStore.equipmentSub.open_lamp_list;
  const seconds = await Promise.all(lights.map((light) => secondsOf(light.id)));
  const locked = lights.filter((_, at) => seconds[at] > 0).map(({ name }) => name.replace('灯', ''));
  if (locked.length) throw new Failure(`${locked.join('、')}正在开场中，请稍后再试...`);
}

async function run(id: number, isOn: boolean) {
  const isHere = stillHere();
  const { checkGroundLight, switchGroundLight } = rootStore.equipmentSub;
  const before = () => isOn || checkLock(id);
  const goOn = async (duration?: string) => isHere() && switchGroundLight(id, isOn, duration, before);
  const prompt = await checkGroundLight(id, isOn);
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
