export interface Updates {
  /**
   * Downloads the installation package of a new version. `digest` is its SHA-256 in hexadecimal; a package
   * that doesn't match is deleted. `onProgress` is called with the downloaded fraction, from 0 to 1.
   */
  download(url: string, digest: string, onProgress?: (share: number) => void): Promise<void>;
  /** Passes the downloaded package to the system, which asks the user to confirm. */
  install(): Promise<void>;
  /**
   * Deletes the downloaded package, if there is one. Call this when there is no newer version: the package
   * has then been installed or withdrawn.
   */
  removePackage(): Promise<void>;
  /**
   * Downloads a newer bundle of the app's JavaScript, if there is one, for the next start. If the server has
   * withdrawn the updates, the next start uses the installed app's own bundle again. Resolves to true in both
   * cases.
   */
  checkBundle(): Promise<boolean>;
}
