import { rootStore } from 'kovan-state/rootStore';
import { setTransport } from 'kovan-util/api';
import { EQUIPMENT_COMMON_LIGHT } from 'kovan-util/constants';
import { ignoreFailure } from 'kovan-util/failure';
import { assembleStores } from '@/app/stores';
import { VipCardRule } from '@/stores/members/VipCardRule';
import type { MemberCard } from '@/stores/members/vipSettingService';
import { papersService } from '@/stores/venue/papersService';
import { memberCards } from '../../sandbox/data/members';
import { showScreens, signInAs, useSandbox } from '../../sandbox/testing';
import { OpenTimes } from './equipment/doors/OpenTimes';
import { LightTimers, timerTypes } from './equipment/lights/LightTimers';
import { TimerDraft } from './equipment/lights/TimerDraft';
import { WorkRecordForm } from './equipment/records/work/WorkRecordForm';
import { CardRights } from './members/cards/CardRights';
import { Photos } from './venue/papers/Photos';

const sandbox = useSandbox();
assembleStores();

beforeEach(() => {
  signInAs(sandbox());
  rootStore.stadium.setInfo({ id: 101 });
  jest.spyOn(rootStore.alert, 'confirm').mockResolvedValue(true);
  showScreens('form');
});

/**
 * Saves the form while another screen opens on top of it, before the response arrives. Returns whether the
 * form had unsaved changes before and after the save.
 */
async function changedAroundSave(form: { isChanged: boolean }, save: () => Promise<unknown>) {
  const before = form.isChanged;
  setTransport((input, init) => {
    if (new Request(input, init).method === 'POST') showScreens('form', 'BillDetail');
    return sandbox().fetch(input, init);
  });
  await ignoreFailure(save());
  return [before, form.isChanged];
}

test.each<[string, () => Promise<boolean[]>]>([
  [
    'a work record',
    () => {
      const form = new WorkRecordForm();
      form.setAttr('end_time')('2026-05-13 11:30');
      return changedAroundSave(form, () => form.save('', 1));
    },
  ],
  [
    'a new kind of card',
    () => {
      const card = new VipCardRule({ card_name: '周年卡', card_type: 1, face_value: 500, sale_price: 450 });
      card.setAttr('valid_month')(12);
      return changedAroundSave(card, () => rootStore.stadiumVipSetting.postAddVipCard(card));
    },
  ],
  [
    'the hours of a street light',
    async () => {
      await rootStore.equipmentSub.fetchList(EQUIPMENT_COMMON_LIGHT);
      const draft = Object.assign(new TimerDraft(), { weeks: [1], end_time: { hour: 9, minute: 0 } });
      return changedAroundSave(draft, () => new LightTimers(10_161, timerTypes.off).submit(draft));
    },
  ],
  [
    'the photos of the venue',
    async () => {
      const photos = new Photos((await papersService.getPhotoCheck(101)).data);
      photos.setLogo('/front.webp');
      return changedAroundSave(photos, photos.submit);
    },
  ],
  [
    'the hours when the door is kept open',
    async () => {
      const form = await OpenTimes.open();
      form.setAttr('start')('09:30');
      return changedAroundSave(form, form.save);
    },
  ],
  [
    'the rights of a card',
    () => {
      const card = structuredClone(memberCards(sandbox().world).find(({ id }) => id === 6001)!);
      const form = new CardRights(card as MemberCard, { id: 1, user_id: card.user_id });
      form.setAttr('remark')('老客户');
      return changedAroundSave(form, form.save);
    },
  ],
])(
  '%s: a save that finishes while another screen is on top leaves no unsaved changes',
  async (_, saveAndCompare) => {
    expect(await saveAndCompare()).toEqual([true, false]);
  },
);
