import { screenSize } from 'kovan-platform/screen';
import { setBaseUrl, setToken } from 'kovan-util/api';
import { digest } from 'kovan-util/digest';
import { Failure } from 'kovan-util/failure';
import { post } from 'kovan-util/service';
import { type EnvironmentName, settings } from 'kovan-util/settings';
import { setDataHost } from 'kovan-util/urls';
import { computed, observable } from 'mobx';
import { Base } from '../Base';
import { safeStorage } from '../userVenueStorage';

declare module '../rootStore' {
  interface Stores {
    env: EnvStore;
  }
}

const production = '正式';
const names: Record<EnvironmentName, string> = { 正式: 'prod', 测试: 'test', 开发: 'dev', 本地: 'local' };

const switchEnv = post('env/switch', (env: string, code: string) => ({ env, code }));

/** The server environment that the app talks to. */
export class EnvStore extends Base {
  @observable accessor current = settings.startEnvironment as EnvironmentName;
  @observable accessor switchVisible = false;
  #afterChange = () => {};

  @computed get is_prod(): boolean {
    return this.current === production;
  }

  /** The environments to choose from: only those with a configured URL. */
  get choices(): EnvironmentName[] {
    const all = Object.keys(settings.environments) as EnvironmentName[];
    return all.filter((name) => settings.environments[name].api);
  }

  get is_long(): boolean {
    const { width, height } = screenSize();
    return Math.round((height / width) * 100) / 100 > 1.78;
  }

  getBaseUrl(): string {
    return settings.environments[this.current].api;
  }

  getBaseChatUrl(): string {
    return settings.environments[this.current].chat;
  }

  getEnvName(suffix = ''): string {
    return names[this.current] + suffix;
  }

  /**
   * Sets a callback that runs after the servers' URLs have changed, so that other HTTP clients can update
   * theirs.
   */
  setInitBaseUrlCallback(callback: () => void) {
    this.#afterChange = callback;
  }

  async restore() {
    const stored = await safeStorage.get<EnvironmentName | null>('appEvent', null);
    if (stored && settings.environments[stored]?.api) this.current = stored;
    this.applyUrls();
  }

  applyUrls() {
    setBaseUrl(this.getBaseUrl());
    setDataHost(settings.environments[this.current].dataHost);
    this.#afterChange();
  }

  /** Switches the environment. All environments except production require a code. */
  async change(next: EnvironmentName, code = '') {
    if (next === this.current) return;
    if (!this.choices.includes(next)) throw new Failure('该环境没有配置地址');
    if (next !== production) {
      if (!code) return this.rejectWith('请输入验证码');
      await switchEnv(names[next], digest(code)).catch((cause) => this.rejectWith(cause));
    }
    this.current = next;
    await safeStorage.set('appEvent', next);
    setToken('');
    this.applyUrls();
    this.toastSuccess(`已切换到${next}环境`);
  }
}
