/**
 * What no phone has without a vendor's module, or without a build of its own, by the folder of kovan-platform. While
 * the sandbox stands behind the app, a phone takes these instead, most of them what a browser takes.
 */
module.exports = {
  cameraView: 'index.web.ts',
  carrierLogin: 'index.web.ts',
  location: 'index.web.ts',
  messaging: 'index.web.ts',
  permissions: 'expo.ts',
  push: 'index.web.ts',
  updates: 'index.web.ts',
  wechat: 'index.web.ts',
};
