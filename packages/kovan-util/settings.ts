import { phoneSettings } from './phoneSettings';
import defaults from './settings.sandbox.json';

export type Settings = typeof defaults;
export type EnvironmentName = keyof Settings['environments'];

/** The sandbox may run on another port, and a phone reaches it under another name. */
const sandbox: Settings = process.env.EXPO_PUBLIC_SANDBOX
  ? JSON.parse(JSON.stringify(defaults).replaceAll('http://localhost:8090', process.env.EXPO_PUBLIC_SANDBOX))
  : defaults;

type Environments = Settings['environments'];

/** With servers of its own a build offers nobody the sandbox: what isn't named has no address. */
function environmentsOf(given: Partial<Environments>): Environments {
  const servers = (name: EnvironmentName) => ({ api: '', chat: '', dataHost: '', ...given[name] });
  return { 正式: servers('正式'), 测试: servers('测试'), 开发: servers('开发'), 本地: servers('本地') };
}

/**
 * Addresses, keys and ids of this build. `settings.json` at the top of the repository replaces single values
 * of the sandbox's (the build scripts hand it over); nothing of the kind stands in the code.
 */
function read(): Settings {
  const given = { ...JSON.parse(process.env.EXPO_PUBLIC_SETTINGS || '{}'), ...phoneSettings };
  return {
    ...sandbox,
    ...given,
    environments: given.environments ? environmentsOf(given.environments) : sandbox.environments,
    invoicing: { ...sandbox.invoicing, ...given.invoicing },
    intellectualProperty: { ...sandbox.intellectualProperty, ...given.intellectualProperty },
    services: { ...sandbox.services, ...given.services },
  };
}

export const settings: Settings = read();
