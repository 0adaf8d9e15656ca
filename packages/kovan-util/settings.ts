import { phoneSettings } from './phoneSettings';
import defaults from './settings.sandbox.json';

export type Settings = typeof defaults;
export type EnvironmentName = keyof Settings['environments'];

/**
 * Settings for the sandbox, a stand-in for the servers. `EXPO_PUBLIC_SANDBOX` overrides its URL, because the
 * sandbox may run on a different port, and a phone reaches it under a different host name.
 */
const sandbox: Settings = process.env.EXPO_PUBLIC_SANDBOX
  ? JSON.parse(JSON.stringify(defaults).replaceAll('http://localhost:8090', process.env.EXPO_PUBLIC_SANDBOX))
  : defaults;

type Environments = Settings['environments'];

/**
 * Returns all environments. Those that `configured` leaves out get empty URLs, so that users of a build with
 * its own servers can't reach the sandbox.
 */
function environmentsOf(configured: Partial<Environments>): Environments {
  const servers = (name: EnvironmentName) => ({ api: '', chat: '', dataHost: '', ...configured[name] });
  return { 正式: servers('正式'), 测试: servers('测试'), 开发: servers('开发'), 本地: servers('本地') };
}

/**
 * Returns the URLs, keys and ids of this build. None of them is hard-coded: the build scripts pass in
 * `settings.json` from the root of the repository, which overrides individual settings of the sandbox.
 */
function read(): Settings {
  const overrides = { ...JSON.parse(process.env.EXPO_PUBLIC_SETTINGS || '{}'), ...phoneSettings };
  return {
    ...sandbox,
    ...overrides,
    environments: overrides.environments ? environmentsOf(overrides.environments) : sandbox.environments,
    invoicing: { ...sandbox.invoicing, ...overrides.invoicing },
    intellectualProperty: { ...sandbox.intellectualProperty, ...overrides.intellectualProperty },
    services: { ...sandbox.services, ...overrides.services },
  };
}

export const settings: Settings = read();
