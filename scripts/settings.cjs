const { existsSync, readFileSync } = require('node:fs');
const { join } = require('node:path');
const known = require('../packages/kovan-util/settings.sandbox.json');

/**
 * Whatever bundles the app, a phone's build tools too, reads the app's and the bundler's configuration first, and
 * both load this file: so every build has the settings of `settings.json`.
 */
const file = join(__dirname, '..', 'settings.json');

/** Keys of vendors that a browser doesn't reach, and where phones get their updates: nothing for a public page. */
const phoneOnly = ['services', 'updateSource', 'updatePublicKey'];

/** What goes there is about people. Android, which lets pages come by http, no longer keeps it from that way. */
const servers = [
  'environments',
  'playerApi',
  'dataHost',
  'downloadHost',
  'commonBucketHost',
  'privateBucketHost',
  'messagingServer',
];

/** With a misspelt name the sandbox's value would stay, and nobody would notice. */
function check(given, all, path = '') {
  for (const [name, value] of Object.entries(given)) {
    if (!Object.hasOwn(all, name)) throw new Error(`settings.json：没有“${path}${name}”这一项设置`);
    if (typeof all[name] === 'object') check(value, all[name], `${path}${name}.`);
  }
}

/**
 * Beside real servers, an address or key that is left out would send what belongs there to the sandbox, and venues
 * would make their invoices out to its example.
 */
function missing(given) {
  const needed = Object.keys(known).filter((name) => /^http/.test(known[name]) || name === 'cipherKey');
  const payee = Object.keys(known.invoicing).filter((name) => name !== 'item' && !given.invoicing?.[name]);
  return [...needed.filter((name) => given[name] === undefined), ...payee.map((name) => `invoicing.${name}`)];
}

function read() {
  try {
    return JSON.parse(readFileSync(file, 'utf8'));
  } catch (cause) {
    throw new Error(`settings.json：格式有误，${cause.message}`);
  }
}

// The tests have named theirs, and so has the first of the bundler's processes.
if (process.env.EXPO_PUBLIC_SETTINGS === undefined && existsSync(file)) {
  const given = read();
  check(given, known);
  const start = given.startEnvironment ?? known.startEnvironment;
  if (given.environments && !given.environments[start]?.api)
    throw new Error(`settings.json：startEnvironment 的“${start}”没有 api 地址`);
  const left = given.environments ? missing(given) : [];
  if (left.length) throw new Error(`settings.json：填写了 environments，但没有填写 ${left.join('、')}`);
  process.env.EXPO_PUBLIC_SETTINGS = JSON.stringify(given);
}

/** The bundler writes a variable only into a bundle that names it, and no browser's names that of the phones. */
const variables = { EXPO_PUBLIC_SETTINGS: false, EXPO_PUBLIC_PHONE_SETTINGS: true };
const all = Object.assign({}, ...Object.keys(variables).map((name) => JSON.parse(process.env[name] || '{}')));
// On the phones of a store's customers the sandbox isn't there, and nobody could sign in.
if (process.env.ANDROID_KEYSTORE && !all.environments)
  throw new Error('settings.json：设置了 ANDROID_KEYSTORE（签名发布），但没有填写 environments');
const open = servers.filter((name) => /"http:/i.test(JSON.stringify(all[name])));
if (process.env.ANDROID_KEYSTORE && open.length)
  throw new Error(`settings.json：签名发布的服务器必须使用 https，请修改 ${open.join('、')}`);
for (const [variable, isPhone] of Object.entries(variables)) {
  const part = Object.entries(all).filter(([name]) => phoneOnly.includes(name) === isPhone);
  process.env[variable] = JSON.stringify(Object.fromEntries(part));
}

module.exports = all;
