/**
 * Version of the app's code, which can be updated without a new installation. Change both fields when you
 * publish an update.
 */
export const appManifest = {
  version: '1.0.0',
  /** What is new in the latest update. */
  push_log: '首次发布',
};
