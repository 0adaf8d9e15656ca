import { device } from 'kovan-platform/device';

/** Details of the device and the signed-in user that are sent with every request. */
export interface RequestParams {
  deviceID: string;
  systemName: string;
  sysVersion: string;
  appVersion: string;
  deviceModel: string;
  deviceBrand: string;
  deviceUniqueID: string;
  clientIP: string;
  deviceToken: string;
  routeName: string;
  _usertype: number;
  _usertypename: string;
  lng: number | '';
  lat: number | '';
  is_master: 0 | 1;
  ignoreUserName?: 1;
}

const params: RequestParams = {
  deviceID: '',
  systemName: '',
  sysVersion: '',
  appVersion: '',
  deviceModel: '',
  deviceBrand: '',
  deviceUniqueID: '',
  clientIP: '',
  deviceToken: '',
  routeName: '',
  _usertype: 0,
  _usertypename: '',
  lng: '',
  lat: '',
  is_master: 1,
};

let loadingInfo: Promise<void> | undefined;

/**
 * Adds the device's details to the parameters of every request. Every request waits for this, so it also
 * resolves if the details can't be read.
 */
export function loadDeviceInfo(): Promise<void> {
  loadingInfo ??= device.info().then(
    (info) => void Object.assign(params, info),
    () => {},
  );
  return loadingInfo;
}

export const getDeviceInfo = () => params;

export const setIsMaster = (isMaster: 0 | 1) => {
  getDeviceInfo().is_master = isMaster;
};
export const setUserType = (type: number, name: string) =>
  Object.assign(getDeviceInfo(), { _usertype: type, _usertypename: name });
export const getUserType = () => getDeviceInfo()._usertype;
export const getUserTypeName = () => getDeviceInfo()._usertypename;
export const setDeviceToken = (token: string) => {
  getDeviceInfo().deviceToken = token;
};
export const getDeviceToken = () => getDeviceInfo().deviceToken;
export const setRouteName = (name: string) => {
  getDeviceInfo().routeName = name;
};
export const setPosition = (lng: number | '', lat: number | '') =>
  Object.assign(getDeviceInfo(), { lng, lat });
export const ignoreUserName = () => {
  getDeviceInfo().ignoreUserName = 1;
};

/** Looks up the device's IP address, unless it is already known. */
export async function getClientIP(done?: (ip: string) => void, failed?: (cause: unknown) => void) {
  const info = getDeviceInfo();
  if (info.clientIP) return done?.(info.clientIP);
  try {
    info.clientIP = await device.clientIp();
    done?.(info.clientIP);
  } catch (cause) {
    failed?.(cause);
  }
}

/** Retries `getClientIP` until it succeeds. The delay starts at 5 ms and doubles up to one minute. */
export async function getClientIPUntil() {
  for (let pause = 5; !getDeviceInfo().clientIP; pause = Math.min(pause * 2, 60_000)) {
    await getClientIP();
    if (!getDeviceInfo().clientIP) await new Promise((resolve) => setTimeout(resolve, pause));
  }
}
