import { device } from 'kovan-platform/device';

/** What every request tells the server about the device and the sign-in. */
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

let known: Promise<void> | undefined;

/** The device tells about itself only asynchronously; requests wait for this once. */
export function deviceKnown(): Promise<void> {
  known ??= device.info().then(
    (info) => void Object.assign(params, info),
    () => {},
  );
  return known;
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

/** Looks the address up once; later calls keep what is known. */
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

/** Repeats the look-up until it succeeds, with a pause that grows to a minute. */
export async function getClientIPUntil() {
  for (let pause = 5; !getDeviceInfo().clientIP; pause = Math.min(pause * 2, 60_000)) {
    await getClientIP();
    if (!getDeviceInfo().clientIP) await new Promise((resolve) => setTimeout(resolve, pause));
  }
}
