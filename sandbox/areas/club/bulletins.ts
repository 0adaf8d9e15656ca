/*
 * Publishes a club's bulletins and keeps the old ones as history. A new one is refused while
 * bulletinOf still finds a current one, so the previous bulletin must first expire or be deleted.
 * Deletion only marks the entry.
 */
import { dayjs } from 'kovan-util/clock';
import type { BulletinSeed, ClubSeed } from '../../data/clubs';
import { pageOf, stamp } from '../../replies';
import { type Call, type Routes, refuse, requireFields } from '../../types';
import { clubOf, note } from './context';

/** Returns the bulletin that the club shows at the moment: one that is neither deleted nor expired. */
export const bulletinOf = ({ bulletins }: ClubSeed) =>
  bulletins.find(({ isDeleted, endtime }) => !isDeleted && endtime > stamp());

const publicBulletin = ({ isDeleted: _, ...bulletin }: BulletinSeed) => bulletin;

function find(call: Call) {
  requireFields(call.params, 'id');
  const id = Number(call.params.id);
  // Searches deleted and expired bulletins too, so the detail of a past one can still be opened.
  return clubOf(call).bulletins.find((one) => one.id === id) ?? refuse('活动不存在');
}

function add(call: Call) {
  requireFields(call.params, 'title', 'endtime', 'content');
  const { title, endtime, content } = call.params;
  const club = clubOf(call);
  if (bulletinOf(club)) refuse('俱乐部已有大型活动，请先删除');
  club.bulletins.unshift({
    id: call.world.nextId(),
    title,
    content,
    isDeleted: false,
    endtime: stamp(dayjs(endtime)),
    created_time: stamp(),
  });
  note(club, `大型活动“${title}”已发布`);
}

export const clubBulletins: Routes = {
  'GET club/activity-bulletin': (call) => {
    const current = bulletinOf(clubOf(call));
    return current ? publicBulletin(current) : null;
  },
  'GET club/activity-bulletin-detail': (call) => publicBulletin(find(call)),
  'GET club/activity-bulletin-history': (call) => {
    const club = clubOf(call);
    // Compares the objects themselves; with no current bulletin, all of them count as past.
    const past = club.bulletins.filter((one) => one !== bulletinOf(club));
    return { data: pageOf(past, call.params, 20).map(publicBulletin) };
  },
  'POST club/activity-bulletin-add': add,
  'POST club/activity-bulletin-del': (call) => {
    const bulletin = find(call);
    // The entry stays in the array, which is what keeps it in the history, now ending at the time
    // of deletion.
    Object.assign(bulletin, { isDeleted: true, endtime: stamp() });
  },
};
