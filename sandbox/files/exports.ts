import { settings } from 'kovan-util/settings';
import { part, type World } from '../world';
import { workbook } from './memberTemplate';

const sheets = part(() => new Map<string, unknown[][]>());

/** Keeps the rows of an export, and answers the address of their file. */
export function exported(world: World, name: string, rows: unknown[][]) {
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
