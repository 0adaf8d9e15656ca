import { rootStore } from 'kovan-state/rootStore';
import { autorun } from 'mobx';
import { assembleStores } from '@/app/stores';
import { signInAs, useSandbox } from '../../../sandbox/testing';

assembleStores();
const sandbox = useSandbox();
const { applyController: apply, stadium } = rootStore;

const review = (user: number, decision: string) =>
  sandbox().fetch('http://servers/b/v1/sandbox/review', {
    method: 'POST',
    body: JSON.stringify({ user, decision }),
  });

const info = {
  stadium_name: '河畔羽毛球馆',
  stadium_phone: '010-64789999',
  province_id: 110000,
  city_id: 110100,
  county_id: 110105,
  stadium_addr: '河畔路1号',
  stadium_create_date: '2020-05-01',
  guard: '周文斌',
  sex: 1,
  phone: '13800000006',
};

/** Returns the values of `read` that an observing screen would show before and after `change`. */
function valuesAround<Value>(read: () => Value, change: () => unknown) {
  const values: Value[] = [];
  const stop = autorun(() => values.push(read()));
  change();
  stop();
  return values;
}

test('a person without a venue can create one, apply, and apply again after a rejection', async () => {
  signInAs(sandbox(), 6);
  const { stadiumInfoModel, businessInfoModel, qualificationModel, agreeModel } = apply;
  await apply.getStadiumInfo({ is_create: 1 });
  const id = apply.getStadiumId();
  await apply.savePages();
  await expect(apply.publish()).rejects.toThrow();

  Object.assign(stadiumInfoModel.data, info);
  businessInfoModel.setAttr('has_vip')(0);
  businessInfoModel.setAttr('ground_count')('3');
  const grounds = await apply.postAddStadiumGround(businessInfoModel.fitGrounds()!);
  businessInfoModel.setGrounds(grounds);
  businessInfoModel.changePriceItem(businessInfoModel.data.stadium_prices[0]!, {
    weeks: [1, 2],
    hour_from: 9,
    hour_to: 22,
    price: 35.5,
    grounds: grounds.map((ground) => ground.id!),
  });
  await apply.savePage(1);
  await apply.publish();
  const [sent] = sandbox().sent('stadium-enter-manage/add-stadium-business').slice(-1);
  expect(JSON.parse(sent!.params.stadium_prices)).toMatchObject([{ hour_from: 9, min_from: 0, min_to: 0 }]);
  expect(await stadium.fetchList(false)).toMatchObject([
    { id, name: '河畔羽毛球馆', status: 2, is_wechat_stadium: 1, apply_status: 0 },
  ]);

  await expect(apply.postAddStadiumSubmit()).rejects.toMatchObject({
    data: { qualification: { business_license_pic: '请上传图片' }, agree: '请先完成视频签约' },
  });
  Object.assign(qualificationModel.data, {
    business_license_pic: 'licence.jpg',
    principal_identity_card_pic_positive: 'front.jpg',
    principal_identity_card_pic_contrary: 'back.jpg',
    principal_identity_card_person_pic: 'person.jpg',
  });
  expect(
    valuesAround(
      () => agreeModel.isAgree,
      () => agreeModel.setAttr('sign_agree')({}),
    ),
  ).toEqual([false, true]);
  await apply.savePages();
  await apply.saveVideo({ url: 'one.mp4', thumb: 'one.jpg', duration: 12, stadiumId: id }).catch(() => {});
  expect([apply.unsavedPages, apply.getPageFault()]).toEqual([[], undefined]);
  expect(await apply.postAddStadiumSubmit()).toMatchObject({ submit_dates: [{ label: '提交时间' }] });

  await review(6, 'video');
  await apply.getStadiumInfo({ stadium_id: id });
  expect(stadiumInfoModel.data).toMatchObject({ ...info, apply_status: 3 });
  expect(businessInfoModel.data.stadium_prices).toMatchObject([{ price: 35.5 }]);
  expect(apply.getPageFault()?.page).toBe(4);
  await expect(apply.postAddStadiumSubmit()).rejects.toThrow();
  agreeModel.setAttr('sign_video_url')('two.mp4');
  await apply.savePages();
  expect((await apply.postAddStadiumSubmit()).submit_dates).toHaveLength(2);
});

test.each<[string, () => unknown]>([
  ['was just loaded', () => {}],
  ['was reloaded', () => apply.refresh()],
  ['was rejected without a reason', () => apply.errorModel.storeRejections([] as object)],
])('an application that %s shows a newly rejected picture', async (_, prepare) => {
  signInAs(sandbox(), 6);
  await apply.getStadiumInfo({ is_create: 1 });
  await prepare();
  const { errorModel } = apply;
  const rejectPicture = () => errorModel.setQualificationAttr('business_license_pic', '图片不清晰');
  expect(valuesAround(() => errorModel.hasQualification, rejectPicture)).toEqual([false, true]);
});
