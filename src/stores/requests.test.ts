import { signInAs, useSandbox } from '../../sandbox/testing';
import { postStadiumEnterApplyAction } from './accounts/userActions';
import { applyRecordApi } from './apply/applyRecordApi';
import { equipmentApi } from './equipment/equipmentApi';
import { onlineService } from './online/onlineService';
import { emergencyService } from './people/emergencyService';
import { personService } from './people/personService';
import { wireBindService } from './restringing/wireBindService';
import { upgradeAgreementService } from './upgrade/agreementService';
import { projectService } from './upgrade/projectService';
import { stadiumService } from './venue/stadiumService';

const sandbox = useSandbox();
const venue = { stadium_id: 101 };
const draft = { manager_record_id: 12, tag: 'base' };

test.each<[string, () => Promise<unknown>, object]>([
  [
    'stadium-ground/show-list-for-time',
    () => stadiumService.getShowListForTime({ ...venue, week_from: 3 }),
    { ...venue, week_from: 3 },
  ],
  ['sub-account/list', () => personService.getSubAccountList(venue), { ...venue, page: 1, page_size: 12 }],
  [
    'stadium-member/list',
    () => personService.getStadiumStaffList(venue),
    { ...venue, page: 1, page_size: 6 },
  ],
  ['stadium-vip/list', () => personService.getStadiumMemberList(venue), { ...venue, page: 1, page_size: 6 }],
  ['stadium-vip/info', () => personService.getStadiumMemberInfo(14_001), { id: 14_001 }],
  [
    'equipment-camera/update-name',
    () => equipmentApi.postSupervisorCameraUpdateName({ ...venue, id: 902, name: '东门' }),
    { ...venue, id: 902, name: '东门' },
  ],
  [
    'stadium-equipment-sub/update-time-ctrl',
    () => equipmentApi.postStadiumLightCtrol({ ...venue, sub_id: 10_161, opt_type: 1 }),
    { ...venue, sub_id: 10_161, opt_type: 1, esub_time_ctls: '' },
  ],
  ['local/open-gate-keep-open-period', () => equipmentApi.postOpenDoorOpenSetting(venue), venue],
  ['local/close-gate-keep-open-period', () => equipmentApi.postCloseDoorOpenSetting(venue), venue],
  [
    'local/sub-ctl',
    () => equipmentApi.postStadiumGroundLightControl(101, 10_101, 2, 0),
    { ...venue, ground_id: 10_101, sub_type: 2, ctrl_type: 0 },
  ],
  ['stadium-product/info', () => wireBindService.getStadiumProductInfo(1010), { id: 1010 }],
  ['local/close-alarm', wireBindService.postLocalCloseAlarm, {}],
  [
    'user-action/add',
    () => postStadiumEnterApplyAction('拨打电话'),
    { name: 'STADIUM_ENTER_APPLY', result: '拨打电话', result_desc: '' },
  ],
  [
    'stadium-manager/update-emergency',
    () => emergencyService.postEmergency({ emergency_name: '王强', emergency_mobile: '13900000001' }),
    { name: '王强', mobile: '13900000001', relation_type: 0 },
  ],
  ['stadium-manager/info-record', () => applyRecordApi.getApplyRecordInfo(101), venue],
  ['stadium-enter-apply/get-cache', () => applyRecordApi.getApplyTempData(draft), draft],
  [
    'stadium-enter-apply/set-cache',
    () => applyRecordApi.postApplyTempData({ ...draft, data: { stadium_name: '东湖' } }),
    draft,
  ],
  [
    'project/agree',
    () => projectService.getItems(101).then(() => upgradeAgreementService.postAgree(801, 1010)),
    { project_id: 801, agreement_item_id: 1010 },
  ],
  ['stadium/sure-info', () => onlineService.postSureInfo(101), venue],
  ['stadium/ai-online', () => onlineService.postAIOnline(101), venue],
])('%s is sent with the right parameters', async (path, send, expected) => {
  signInAs(sandbox());
  await send();
  const texts = Object.entries(expected).map(([name, value]) => [name, String(value)]);
  expect(sandbox().sent(path)[0]?.params).toMatchObject(Object.fromEntries(texts));
});
