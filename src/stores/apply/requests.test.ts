import { signedIn, useSandbox } from '../../../sandbox/testing';
import { postStadiumEnterApplyAction } from '../accounts/userActions';
import { onlineService } from '../online/onlineService';
import { emergencyService } from '../people/emergencyService';
import { upgradeAgreementService } from '../upgrade/agreementService';
import { applyRecordApi } from './applyRecordApi';

const sandbox = useSandbox();
const contact = { emergency_name: '王强', emergency_mobile: '13900000001', emergency_relation: 5 };
const page = { manager_record_id: 12, tag: 'base' };

test.each<[string, () => Promise<unknown>, object]>([
  [
    'user-action/add',
    () => postStadiumEnterApplyAction('拨打电话'),
    { name: 'STADIUM_ENTER_APPLY', result: '拨打电话', result_desc: '' },
  ],
  [
    'stadium-manager/update-emergency',
    () => emergencyService.postEmergency(contact),
    { name: '王强', mobile: '13900000001', relation_type: '5' },
  ],
  [
    'stadium-manager/update-emergency',
    () => emergencyService.postEmergency({}),
    { name: '', mobile: '', relation_type: '0' },
  ],
  ['stadium-manager/info-record', () => applyRecordApi.getApplyRecordInfo(), { stadium_id: '0' }],
  [
    'stadium-enter-apply/get-cache',
    () => applyRecordApi.getApplyTempData(page),
    { ...page, manager_record_id: '12' },
  ],
  [
    'stadium-enter-apply/set-cache',
    () => applyRecordApi.postApplyTempData({ ...page, data: { stadium_name: '东湖' } }),
    { ...page, manager_record_id: '12', data: { stadium_name: '东湖' } },
  ],
  [
    'project/agree',
    () => upgradeAgreementService.postAgree(803, 1030),
    { project_id: '803', agreement_item_id: '1030' },
  ],
  ['stadium/sure-info', () => onlineService.postSureInfo(103), { stadium_id: '103' }],
  ['stadium/ai-online', () => onlineService.postAIOnline(103), { stadium_id: '103' }],
])('%s tells the servers what it is about', async (path, send, expected) => {
  signedIn(sandbox(), 2);
  // Only what arrives counts here.
  await send().catch(() => {});
  expect(sandbox().sent(path)[0]?.params).toMatchObject(expected);
});
