/*
 * Supplies the words a venue manager speaks in a signing video and records consent to agreements.
 * Both routes start from the venue of the call; consent then looks up that venue's row by
 * agreement code and passes it to agree. With step 2 the row first takes the video's audit state.
 */
import { VIDEO_SIGNED_AGREEMENT_CODES } from '../../src/stores/venue/agreementCodes';
import { type Routes, refuse, requireFields } from '../types';
import { agree, agreementsOf, venueOf } from './venue';

/** What the manager says in a signing video, by `video_type`. */
const statements = [
  '我已审阅《场馆入驻协议》并同意协议里的所有内容，承诺所提交的资料真实有效，并遵守平台的运营规则。',
  '我已审阅《智能场馆投资协议》并同意协议里的所有内容，并遵守智能场馆的运营规则。',
  '我已现场查看智能设备的安装情况，确认设备运行正常，同意验收，并遵守智能场馆的运营规则。',
];

export const signing: Routes = {
  'GET stadium-enter-manage/sign-video-content': (call) => {
    const { name } = venueOf(call);
    // video_type is an index into statements, so 1 picks the second sentence; 3 or a missing value
    // finds nothing and is refused.
    const statement = statements[Number(call.params.video_type)] ?? refuse('参数错误：video_type');
    const person = call.user.name || '场馆负责人';
    return { content: `本人${person}，是${name}的馆长。${statement}` };
  },
  'POST agreement/agree-new': (call) => {
    const { params, world } = call;
    requireFields(params, 'agreement_code', 'step');
    const { id } = venueOf(call);
    const row =
      agreementsOf(world).find(
        ({ stadium_id, agreement_code }) => stadium_id === id && agreement_code === params.agreement_code,
      ) ?? refuse('协议不存在');
    if (Number(params.step) === 2) {
      if (!VIDEO_SIGNED_AGREEMENT_CODES.includes(row.agreement_code)) refuse('该协议无需视频签约');
      requireFields(params, 'video', 'video_duration');
      Object.assign(row, { audit_status: 2, audit_reason: '' });
    }
    agree(row);
  },
};
