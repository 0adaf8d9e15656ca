export interface Links {
  /** Whether an installed app can open the URL. */
  canOpen(url: string): Promise<boolean>;
  open(url: string): Promise<void>;
}
