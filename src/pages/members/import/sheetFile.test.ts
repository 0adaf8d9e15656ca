import { simulation } from 'kovan-platform/testing';
import { assembleStores } from '@/app/stores';
import { workbook } from '../../../../sandbox/files/memberTemplate';
import { useSandbox } from '../../../../sandbox/testing';
import { readMembers } from './sheetFile';

useSandbox();
assembleStores();

test('no copy of an imported member list stays on the phone', async () => {
  const uri = 'file:///cache/members.xlsx';
  simulation.answer('documents.pick', 'succeed', { uri, name: 'members.xlsx' });
  simulation.answer('documents.bytesOf', 'succeed', await workbook([['会员']]));
  expect(await readMembers()).toMatchObject({ members: [] });
  expect(simulation.callsOf('files.remove')).toEqual([[uri]]);
});
