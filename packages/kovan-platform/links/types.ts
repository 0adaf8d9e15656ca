export interface Links {
  /** Whether an installed app would open the address. */
  canOpen(url: string): Promise<boolean>;
  open(url: string): Promise<void>;
}
