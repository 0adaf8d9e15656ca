/** The app's logic, which an update replaces without a new installation. Whoever publishes one changes both. */
export const appManifest = {
  version: '1.0.0',
  /** What the last update brought. */
  push_log: '首次发布',
};
