/*
 * Serves the guidance that a manager sees after going online: it notes when news was read, and
 * lists or closes the campaign of a venue. Campaign texts are kept per world in a map by venue id,
 * which `list` reads and `close` deletes from.
 */
import { stamp } from '../replies';
import { type Routes, requireFields } from '../types';
import { perWorld } from '../world';
import { venueOf } from './venue';

const item = (code: string, title: string, content: string) => ({ code, title, content });

/** Campaigns that the platform has started, with their texts, by venue id. */
const campaignsOf = perWorld(
  () =>
    new Map([
      [
        106,
        [
          item(
            'startup',
            '夏季会员卡专项运营开始啦！',
            '接下来一个月，Zuvek会为您的场馆集中销售会员卡。开始之前，请您先完成两件事：导入球友，分享链接。',
          ),
          item(
            'import_player',
            '第一件事：导入球友',
            '请把通讯录里的球友和会员都导入进来。Zuvek会在合适的时间给他们发短信，介绍您的会员卡。',
          ),
          item(
            're_import_player',
            '导入成功！',
            '还有没导入的球友吗？可以继续导入，导入得越多，卖出的会员卡越多。',
          ),
          item(
            'wechat_share',
            '第二件事：分享到微信',
            '请把会员卡的销售链接分享给微信球友、球友群和朋友圈。',
          ),
          item('re_wechat_share', '分享成功！', '换一个球友群再分享一次，效果会更好。'),
          item('over', '两件事都完成了', '接下来交给Zuvek。您可以在“Zuvek机器人”里看到销售结果。'),
          item('entry_index', '', '球友都导入了、链接都分享了吗？如果确定，请进入首页～'),
        ],
      ],
    ]),
);

export const walkthrough: Routes = {
  'POST stadium/online-is-read': (call) => {
    // Type 1 is the news that the venue has become an AI venue.
    const time = Number(call.params.type) === 1 ? 'ai_check_read_time' : 'online_read_time';
    // `time` is one of two keys of the venue's details, so the two pieces of news are marked as
    // read independently of each other.
    venueOf(call).detail[time] = stamp();
  },
  'POST stadium/end-tessaro': (call) => void venueOf(call),
  'GET stadium-special-operation/list': ({ world, params }) => {
    requireFields(params, 'stadium_id');
    // The map's keys are numbers, so the parameter "106" has to be converted or the lookup would
    // miss. A venue without a campaign gets an empty list.
    return campaignsOf(world).get(Number(params.stadium_id)) ?? [];
  },
  'POST stadium-special-operation/close': (call) => {
    // Removes all the texts of the venue's campaign at once; from then on `list` returns an empty
    // list for it.
    campaignsOf(call.world).delete(venueOf(call).id);
  },
};
