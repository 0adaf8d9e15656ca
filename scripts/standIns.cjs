/**
 * Files that replace the phone version of a capability while the app uses the sandbox, by folder of
 * `kovan-platform`. The phone versions need a vendor's native module or a native build, which Expo Go doesn't
 * have. Most replacements are the browser versions.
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
