import { rootStore } from 'kovan-state/rootStore';
import { type Check, isAllowed } from './isAllowed';

export interface Upload {
  /** Stores the picture in the private bucket. */
  secret?: boolean;
  /** How the picture is scaled down and compressed. */
  config?: { width?: number; height?: number; quality?: number };
  canUpload?: Check;
  /**
   * Identifies a field in which a new picture replaces the old one. If uploads for that field finish out of
   * order, only the picture chosen last is kept.
   */
  slotKey?: string;
  onChange?: (path: string) => void;
}

/** The `config` for documents whose small print must stay readable. */
export const documentConfig = { quality: 95, width: 1242, height: 2208 };

let choiceCount = 0;
/** For each `slotKey`, the sequence number of the latest choice that has been uploaded. */
const latestChoices = new Map<string, number>();

/**
 * Lets the user choose a picture and uploads it. Resolves to its storage path. Resolves to `undefined` if
 * `canUpload` prevents the upload, or if a picture chosen later for the same `slotKey` has already been
 * uploaded. If the upload fails, shows the error and rejects.
 */
export async function uploadPicture({ secret = true, config, canUpload, slotKey, onChange }: Upload) {
  if (!(await isAllowed(canUpload))) return undefined;
  const choice = ++choiceCount;
  const path = await rootStore.file.upload('上传', secret, config);
  if (slotKey) {
    if (choice < (latestChoices.get(slotKey) ?? 0)) return undefined;
    latestChoices.set(slotKey, choice);
  }
  onChange?.(path);
  return path;
}
