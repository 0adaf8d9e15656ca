import sandbox from './settings.sandbox.json';

export type Settings = typeof sandbox;
export type EnvironmentName = keyof Settings['environments'];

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
    services: { ...sandbox.services, ...given.services },
  };
}

export const settings: Settings = read();
