import { rootStore } from 'kovan-state/rootStore';
import { type Check, isAllowed } from './isAllowed';

export interface Upload {
  /** Stores the picture in the private bucket. */
  secret?: boolean;
  /** How the picture is scaled down and compressed. */
  config?: { width?: number; height?: number; quality?: number };
  canUpload?: Check;
  onChange?: (path: string) => void;
}

/** The `config` for documents whose small print must stay readable. */
export const documentConfig = { quality: 95, width: 1242, height: 2208 };

/**
 * Lets the user choose a picture and uploads it. Resolves to its storage path. If this fails, shows the error
 * and rejects.
 */
export async function uploadPicture({ secret = true, config, canUpload, onChange }: Upload) {
  if (!(await isAllowed(canUpload))) return undefined;
  const path = await rootStore.file.upload('上传', secret, config);
  onChange?.(path);
  return path;
}
