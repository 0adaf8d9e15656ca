import defaults from './settings.sandbox.json';

export type Settings = typeof defaults;
export type EnvironmentName = keyof Settings['environments'];

/** The sandbox may run on another port, and a phone reaches it under another name. */
const sandbox: Settings = process.env.EXPO_PUBLIC_SANDBOX
  ? JSON.parse(JSON.stringify(defaults).replaceAll('http://localhost:8090', process.env.EXPO_PUBLIC_SANDBOX))
  : defaults;

/**
 * Addresses, keys and ids of this build. `settings.json` at the top of the repository replaces single values
 * of the sandbox's (the build scripts hand it over); nothing of the kind stands in the code.
 */
function read(): Settings {
  const given = JSON.parse(process.env.EXPO_PUBLIC_SETTINGS || '{}');
  return {
    ...sandbox,
    ...given,
    environments: { ...sandbox.environments, ...given.environments },
    invoicing: { ...sandbox.invoicing, ...given.invoicing },
    intellectualProperty: { ...sandbox.intellectualProperty, ...given.intellectualProperty },
    services: { ...sandbox.services, ...given.services },
  };
}

export const settings: Settings = read();
