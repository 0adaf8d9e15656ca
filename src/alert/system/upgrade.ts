import { eventBus } from 'kovan-util/eventBus';

export const upgradeEvent = 'app_upgrade_dialog';

export interface UpgradeOptions {
  /** Release notes. */
  text?: string;
  currentVersion?: string;
  newVersion?: string;
  /** Whether the old version can no longer be used. If so, the dialog shows only the upgrade button. */
  force?: boolean;
  onUpgradeCallback?: (close: () => void) => void;
  onUpgradeCancelCallback?: () => void;
}

/**
 * Opens and closes the dialog that offers a newer version of the app. Despite the name, this has nothing to
 * do with venues.
 */
export const Stadium = {
  open: (options: UpgradeOptions) => eventBus.emit(upgradeEvent, options),
  close: () => eventBus.emit(`${upgradeEvent}.close`),
};
