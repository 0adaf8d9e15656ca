import { eventBus } from 'kovan-util/eventBus';

export const upgradeEvent = 'app_upgrade_dialog';

export interface UpgradeOptions {
  /** Release notes. */
  text?: string;
  currentVersion?: string;
  newVersion?: string;
  /** The old version can't go on: there is only the upgrade button. */
  force?: boolean;
  onUpgradeCallback?: (close: () => void) => void;
  onUpgradeCancelCallback?: () => void;
}

/** The dialog that offers a newer version of the app. */
export const Stadium = {
  open: (options: UpgradeOptions) => eventBus.emit(upgradeEvent, options),
  close: () => eventBus.emit(`${upgradeEvent}.close`),
};
