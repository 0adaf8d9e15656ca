const { X509Certificate } = require('node:crypto');
const { existsSync, readFileSync } = require('node:fs');
const { join } = require('node:path');
const known = require('../packages/kovan-util/settings.sandbox.json');

/**
 * Path of the settings. Every build reads them, because both `app.config.js` and `metro.config.js` load this
 * script. Without the file, the app uses the sandbox.
 */
const file = join(__dirname, '..', 'settings.json');

/**
 * Settings that browser builds leave out: vendors' keys and the source of updates. Anyone can read what is in
 * a web page.
 */
const phoneOnly = ['services', 'updateSource', 'updatePublicKey'];

/**
 * Settings whose URLs must use HTTPS in a signed build, because personal data is sent there. Android itself
 * doesn't enforce it: `app.config.js` allows plain HTTP.
 */
const servers = [
  'environments',
  'playerApi',
  'dataHost',
  'downloadHost',
  'commonBucketHost',
  'privateBucketHost',
  'messagingServer',
];

/**
 * Throws if `given` contains a name that isn't in `all`. Otherwise, a misspelt setting would silently keep
 * the sandbox's value.
 */
function check(given, all, path = '') {
  for (const [name, value] of Object.entries(given)) {
    if (!Object.hasOwn(all, name)) throw new Error(`settings.json：没有“${path}${name}”这一项设置`);
    if (typeof all[name] === 'object') check(value, all[name], `${path}${name}.`);
  }
}

/** Settings other than URLs that are required with real servers. */
const required = ['cipherKey', 'customerServicePhone', 'businessServicePhone', 'filingNumber'];

/**
 * Returns the names that are required with real servers but not set. Their default values are the sandbox's:
 * the app would send data there, venues would make out their invoices to its fictional company, and managers
 * would call its fictional phone numbers.
 */
function missing(given) {
  const needed = Object.keys(known).filter((name) => /^http/.test(known[name]) || required.includes(name));
  const payee = Object.keys(known.invoicing).filter((name) => name !== 'item' && !given.invoicing?.[name]);
  return [...needed.filter((name) => given[name] === undefined), ...payee.map((name) => `invoicing.${name}`)];
}

/** Purpose "code signing" in the list of purposes of a certificate. */
const codeSigning = '1.3.6.1.5.5.7.3.3';

/**
 * Whether the file contains a certificate for code signing. With anything else, such as a public key, phones
 * ignore every update without an error.
 */
function isSigningCertificate(path) {
  try {
    return new X509Certificate(readFileSync(path)).keyUsage?.includes(codeSigning);
  } catch {
    return false;
  }
}

function read() {
  try {
    return JSON.parse(readFileSync(file, 'utf8'));
  } catch (cause) {
    throw new Error(`settings.json：格式有误，${cause.message}`);
  }
}

// The variable is already set in tests, and in the bundler's worker processes, which inherit it.
if (process.env.EXPO_PUBLIC_SETTINGS === undefined && existsSync(file)) {
  const given = read();
  check(given, known);
  const start = given.startEnvironment ?? known.startEnvironment;
  if (given.environments && !given.environments[start]?.api)
    throw new Error(`settings.json：startEnvironment 的“${start}”没有 api 地址`);
  const left = given.environments ? missing(given) : [];
  if (left.length) throw new Error(`settings.json：填写了 environments，但没有填写 ${left.join('、')}`);
  const certificate = join(__dirname, '..', given.updatePublicKey ?? '');
  // Browser builds don't need the file, so it may be missing. `prebuild` fails without it.
  if (given.updatePublicKey && existsSync(certificate) && !isSigningCertificate(certificate))
    throw new Error('settings.json：updatePublicKey 不是用于代码签名的证书，手机会拒绝所有更新');
  process.env.EXPO_PUBLIC_SETTINGS = JSON.stringify(given);
}

/**
 * Environment variables with the settings, and whether each is only for phones. The bundler writes a variable
 * into a bundle only if the code reads it, and browser builds have no code that reads the second one.
 */
const variables = { EXPO_PUBLIC_SETTINGS: false, EXPO_PUBLIC_PHONE_SETTINGS: true };
const all = Object.assign({}, ...Object.keys(variables).map((name) => JSON.parse(process.env[name] || '{}')));
// A signed build needs real servers: customers' phones can't reach the sandbox, so nobody could sign in.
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
