import { settings } from 'kovan-util/settings';
import { perWorld, type World } from '../world';
import { workbook } from './memberTemplate';

const sheets = perWorld(() => new Map<string, unknown[][]>());

/** Stores the rows of an export, and returns the URL of its file. */
export function storeExport(world: World, name: string, rows: unknown[][]) {
  const path = `/exports/${name}-${world.nextId()}.xlsx`;
  sheets(world).set(path, rows);
  return settings.dataHost + path;
}

export async function exportFile(world: World, path: string) {
  const rows = sheets(world).get(path);
  if (!rows) return new Response(null, { status: 404 });
  const type = 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet';
  return new Response(await workbook(rows, 'xlsx', '订单'), { headers: { 'Content-Type': type } });
}
