import { rootStore } from 'kovan-state/rootStore';
import { type Check, isAllowed } from './isAllowed';

export interface Upload {
  /** Keeps it in the private bucket. */
  secret?: boolean;
  /** How the picture is made smaller. */
  config?: { width?: number; height?: number; quality?: number };
  canUpload?: Check;
  onChange?: (path: string) => void;
}

/** The `config` of a document whose small print must stay readable. */
export const paperSize = { quality: 95, width: 1242, height: 2208 };

/** What a tap on an empty slot does. Answers the object path; a failure has been told and rejects. */
export async function uploadPicture({ secret = true, config, canUpload, onChange }: Upload) {
  if (!(await isAllowed(canUpload))) return undefined;
  const path = await rootStore.file.upload('上传', secret, config);
  onChange?.(path);
  return path;
}
