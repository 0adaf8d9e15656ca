import type { VenueRecord } from 'kovan-stadium/venue/types';
import { statusOf } from './venues';

const withDocuments = { is_fill_qualification: 1 };
const read = { stadium_detail: { online_read_time: '2026-03-01 10:00:00' } };
const unread = { stadium_detail: { online_read_time: '0000-00-00 00:00:00' } };

it.each<[string, VenueRecord, string?, string?]>([
  ['not submitted', { apply_status: 0 }, '资料填写未完成'],
  ['application without a status', {}, '资料填写未完成'],
  ['under review', { apply_status: 1, ...withDocuments }, '已提交入驻申请，审核中'],
  [
    'under review, more information requested',
    { apply_status: 1, is_supply: 1, ...withDocuments },
    '资料填写未完成',
  ],
  [
    'under review, without business documents',
    { apply_status: 1 },
    '申请资料填写不完善',
    '已提交入驻申请，审核中',
  ],
  [
    'under review, without business documents, more information requested',
    { apply_status: 1, is_supply: 1 },
    '申请资料填写不完善',
    '资料填写未完成',
  ],
  ['approved, not online', { apply_status: 2 }, undefined],
  ['rejected', { apply_status: 3 }, '审核未通过'],
  [
    'online, approval not read yet',
    { apply_status: 2, is_online: true, online_status: 6, ...unread },
    '审核通过',
  ],
  ['online, approval read', { apply_status: 2, is_online: true, online_status: 6, ...read }, undefined],
  [
    'online, but only for bookings by phone',
    { apply_status: 2, is_online: true, online_status: 2, ...unread },
    undefined,
  ],
])('the status of a venue: %s', (_, venue, strictText, normalText = strictText) => {
  expect([statusOf(venue, true)?.text, statusOf(venue)?.text]).toEqual([strictText, normalText]);
});
