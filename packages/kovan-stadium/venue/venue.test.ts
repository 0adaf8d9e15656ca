import { completeVenue, completeVenueEntry } from './complete';
import { businessHours, hoursOf, isOpenAt, openingRanges } from './hours';
import {
  isAIVenue,
  isBookedByPhone,
  isLockedToAI,
  isSettledAsAI,
  limitsAI,
  takesOnlineOrders,
} from './modes';
import type { VenueRecord } from './types';

const venue: VenueRecord = {
  id: 7,
  apply_status: 2,
  is_online: 0,
  online_status: 6,
  ori_business_time_desc: '["07:30-12:00","18:00-24:00"]',
  stadium_setting_rule: { kiko_robot: 1 },
};

describe('a venue record', () => {
  it('gets all derived fields, and stays the same when completed again', () => {
    const complete = completeVenue(venue);
    expect(complete).toMatchObject({ stadium_id: 7, alias_id: 7, store_id: 7, is_online: true });
    expect(complete.setting).toEqual({ kiko_robot: 1 });
    expect(complete.ori_business_time).toEqual([
      { src: '07:30-12:00', from_src: '07:30', to_src: '12:00', from: 7.5, to: 12 },
      { src: '18:00-24:00', from_src: '18:00', to_src: '24:00', from: 18, to: 24 },
    ]);
    expect(completeVenue(complete)).toEqual(complete);
    expect(completeVenue({})).toEqual({});
  });

  it('counts as online in the venue list only if it is approved and is_online is set', () => {
    expect(completeVenueEntry(venue)).toMatchObject({ is_online: false, src_is_online: 0 });
    expect(completeVenueEntry({ ...venue, is_online: 1 })).toMatchObject({
      is_online: true,
      src_is_online: 1,
    });
    expect(completeVenueEntry({ ...venue, is_online: 1, apply_status: 1 }).is_online).toBe(false);
  });

  it('accepts missing or invalid opening hours and settings', () => {
    for (const ori_business_time_desc of ['', 'x', '{}', '[1]', undefined]) {
      const complete = completeVenue({
        id: 7,
        ori_business_time_desc,
        stadium_clock_start: 9,
        stadium_clock_end: 21,
      });
      expect(complete.setting?.promotion_rule.status).toBe(0);
      expect(complete.ori_business_time).toBeUndefined();
      expect(openingRanges(complete)).toMatchObject([{ src: '09:00-21:00', from: 9, to: 21 }]);
    }
  });
});

test('opening hours: their length, and whether the venue is open at an hour', () => {
  expect(hoursOf(openingRanges(completeVenue(venue)))).toBe(10.5);
  expect(hoursOf(openingRanges({ stadium_clock_start: 20, stadium_clock_end: 2 }))).toBe(6);
  expect(hoursOf(openingRanges({}))).toBe(24);
  const opening = { business_clock_start: 9, business_clock_end: 22 };
  expect(businessHours(opening)).toBe(13);
  expect([8, 9, 21.5, 22].map((hour) => isOpenAt(opening, hour))).toEqual([false, true, true, false]);
});

describe('the meanings of "AI venue"', () => {
  it.each([
    // Columns: online_status, AI venue, takes online orders, can only be booked by phone
    [0, false, false, false],
    [2, false, false, true],
    [6, false, true, false],
    [8, true, false, false],
    [14, true, true, false],
  ])('the mode of a venue with online_status %i', (online_status, ai, orders, phone) => {
    const record = { online_status };
    expect([isAIVenue(record), takesOnlineOrders(record), isBookedByPhone(record)]).toEqual([
      ai,
      orders,
      phone,
    ]);
  });

  it('the setting is_limit_ai locks features by level, except at AI venues', () => {
    const locked = { online_status: 6, ext_setting: { is_limit_ai: 1 } };
    expect([isLockedToAI(locked), isLockedToAI(locked, 1), isLockedToAI(locked, 2)]).toEqual([
      true,
      true,
      false,
    ]);
    expect(isLockedToAI({ ...locked, online_status: 14 })).toBe(false);
    expect(isLockedToAI({ online_status: 6 })).toBe(false);
  });

  it.each([
    // Columns: online_status, is_limit_ai in the settings, result without a level, result with level 2
    [14, 1, true, false],
    [14, 0, false, false],
    [6, 0, true, false],
    [6, 2, false, true],
    [2, 0, false, false],
  ])(
    'whether AI functions are limited with online_status %i and is_limit_ai %i in the settings',
    (online_status, is_limit_ai, plain, second) => {
      const record = completeVenue({ id: 1, online_status, stadium_setting_rule: { is_limit_ai } });
      expect([limitsAI(record), limitsAI(record, 2)]).toEqual([plain, second]);
    },
  );

  it('a settlement method below -1 means that income is settled as for an AI venue', () => {
    expect([-2, '-2', -1, 0, undefined].map(isSettledAsAI)).toEqual([true, true, false, false, false]);
  });
});
