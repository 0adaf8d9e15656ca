import { confirm, notice } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { trackScreen } from 'kovan-state/scope';
import { Failure, markHandled } from 'kovan-util/failure';
import { PromptLines } from '@/components/robot/PromptLines';
import { getSeconds, lightKey } from '@/stores/equipment/opening';
import { askDuration } from './LightDurationChooser';

/**
 * Throws if the light was just switched on from this device and its court is still opening. The id 0 checks
 * all lights.
 */
async function assertNotOpening(id: number) {
  const secondsLeft = (light: number) => getSeconds(lightKey(light));
  if (id) {
    const seconds = await secondsLeft(id);
    if (seconds > 0) throw new Failure(`正在开场中，请${seconds}秒后再试...`);
    return;
  }
  const lights = rootStore.equipmentSub.open_lamp_list;
  const seconds = await Promise.all(lights.map((light) => secondsLeft(light.id)));
  const locked = lights.filter((_, at) => seconds[at] > 0).map(({ name }) => name.replace('灯', ''));
  if (locked.length) throw new Failure(`${locked.join('、')}正在开场中，请稍后再试...`);
}

async function run(id: number, isOn: boolean) {
  const isSameScreen = trackScreen();
  const { checkGroundLight, switchGroundLight } = rootStore.equipmentSub;
  const before = () => isOn || assertNotOpening(id);
  const sendSwitch = async (duration?: string) =>
    isSameScreen() && switchGroundLight(id, isOn, duration, before);
  const prompt = await checkGroundLight(id, isOn);
  if (!prompt) return sendSwitch();
  if (!isSameScreen()) return;
  const { mode, title } = prompt;
  const content = <PromptLines>{prompt.content}</PromptLines>;
  const buttons = {
    confirmText: prompt.confirm_text || '确定',
    cancelText: prompt.cancel_text || '取消',
  };
  if (mode === 0) await notice({ title, content, alertText: '知道了' });
  if (mode === 1 && (await confirm({ title, content, ...buttons }))) await sendSwitch();
  if (mode === 2) await askDuration({ prompt, ...buttons }, sendSwitch);
}

/**
 * Switches a court light, or all of them if the id is 0. The servers may reject this, or ask the manager to
 * confirm first.
 */
export const switchLights = (id: number, isOn: boolean) => markHandled(run(id, isOn));
