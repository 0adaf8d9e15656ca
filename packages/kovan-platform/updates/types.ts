export interface Updates {
  /**
   * Fetches the package of a new version. `digest` is its SHA-256 in hexadecimal digits; a package that
   * doesn't match is thrown away. `onProgress` hears the share that has arrived, 0 to 1.
   */
  download(url: string, digest: string, onProgress?: (share: number) => void): Promise<void>;
  /** Hands the downloaded package to the system, which asks the user. */
  install(): Promise<void>;
  /** Nothing is newer than the app: a package that is still there was installed, or has been called back. */
  removePackage(): Promise<void>;
  /** Fetches a newer bundle of the app's logic, which counts from the next start on. Answers whether there was one. */
  checkBundle(): Promise<boolean>;
}
