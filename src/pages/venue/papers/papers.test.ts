import { rootStore } from 'kovan-state/rootStore';
import { setClock } from 'kovan-util/clock';
import { ignoreFailure } from 'kovan-util/failure';
import { firstFailure } from 'kovan-util/validate';
import { assembleStores } from '@/app/stores';
import { type PhotoCheck, papersService } from '@/stores/venue/papersService';
import { signInAs, useSandbox, waitUntil } from '../../../../sandbox/testing';
import { Description } from './Description';
import { type DescriptionFields, descriptionRules } from './descriptionRules';
import { Photos } from './Photos';

const sandbox = useSandbox();
assembleStores();
const { alert, stadium } = rootStore;

const complete: DescriptionFields = {
  ground_count: 10,
  stadium_size: '900',
  ground_min_height: '6',
  ground_max_height: '6',
  stadium_floor_desc: '2楼',
  tags: [1],
  stadium_type: 0,
  rent_date_start: '2020-01-02',
  rent_date_end: '2030-01-02',
  members_count: '2',
};

test.each<[Partial<DescriptionFields>, string | undefined]>([
  [{}, undefined],
  [{ stadium_size: '', tags: [] }, '请填写“场馆面积”'],
  [{ stadium_size: '900平' }, '请确认“场馆面积”是否填写正确'],
  [{ stadium_size: '899' }, '请确认“场馆面积”是否填写正确, 一般不低于片场数x90哦'],
  [{ stadium_size: '1', ground_count: 0 }, undefined],
  [{ ground_min_height: '' }, '请填写“场馆高度”'],
  [{ ground_min_height: '六', ground_max_height: '' }, '请填写“场馆高度”'],
  [{ ground_min_height: '六', ground_max_height: '八' }, '请确认“场馆高度最低”是否填写正确'],
  [{ ground_max_height: '8米' }, '请确认“场馆高度最高”是否填写错误'],
  [{ ground_min_height: '5', ground_max_height: '5.5' }, '“场馆高度最高”不能低于6米'],
  [{ ground_min_height: '9', ground_max_height: '8' }, '请确认“场馆高度范围”填写是否正确'],
  [{ ground_min_height: '9', ground_max_height: '12' }, undefined],
  [{ stadium_floor_desc: '' }, '请填写“所在楼层”'],
  [{ tags: [] }, '请选择“场馆配套”'],
  [{ stadium_type: '' }, '请选择“场馆产权”'],
  [{ rent_date_start: '', members_count: '' }, '请确认“租期开始日期”是否正确'],
  [{ rent_date_start: '2024-06-02' }, '请确认“租期开始日期”是否正确'],
  [{ rent_date_start: '2024-05-02' }, undefined],
  [{ rent_date_end: '' }, '请选择“租期结束日期”'],
  [{ rent_date_end: '2019-01-02' }, undefined],
  [{ members_count: '' }, '请填写“员工人数”'],
  [{ members_count: '1.5' }, '请确认“员工人数”是否填写正确'],
  [{ stadium_type: 1, members_count: '' }, '请选择“员工人数”'],
  [{ stadium_type: 1, members_count: '2人' }, '请确认“员工人数”是否填写正确'],
  [{ stadium_type: 1, rent_date_start: '', rent_date_end: '' }, undefined],
])('validates a description on 1 May with %j: %s', (fields, message) => {
  setClock('2024-05-01 09:00:00');
  expect(firstFailure({ ...complete, ...fields }, descriptionRules)?.message).toBe(message);
});

const stored = { thumbnails_url: '/f.jpg', media_url: ['/1.jpg', '', '/2.jpg'] };

test.each<[PhotoCheck | null, object]>([
  [null, { logo: '', medias: [], isUnderReview: false }],
  [
    { ...stored, status: null },
    { logo: '/f.jpg', medias: ['/1.jpg', '/2.jpg'], isUnderReview: false },
  ],
  [
    { ...stored, media_url: [], status: 0 },
    { logo: '', medias: [], isUnderReview: true },
  ],
])('the photo form for %j starts with %j', (check, expected) => {
  const { logo, medias, isUnderReview } = new Photos(check);
  expect({ logo, medias, isUnderReview }).toEqual(expected);
});

test('photos under review can be replaced with new ones of both kinds, if three show the interior', () => {
  const photos = new Photos({ ...stored, status: 0 });
  photos.addMedia('/3.jpg');
  photos.setLogo('');
  expect(photos.isUnderReview).toBe(true);
  photos.setLogo('/g.jpg');
  expect(photos.isUnderReview).toBe(false);
  photos.removeMedia(0);
  expect(photos.isUnderReview).toBe(true);
});

test('adding a photo and removing it again counts as a change', () => {
  const photos = new Photos(stored);
  photos.addMedia('/3.jpg');
  photos.removeMedia(2);
  expect([photos.medias.length, photos.isChanged]).toEqual([2, true]);
});

test.each([
  ['stay as they are if the form has new photos of only one kind', false],
  ['are merged with new photos of both kinds, after asking', true],
])('photos that another manager has submitted for review meanwhile %s', async (_, hasBoth) => {
  signInAs(sandbox());
  stadium.setInfo({ id: 101 });
  const confirmMock = jest.spyOn(alert, 'confirm').mockResolvedValue(true);
  const read = async () => (await papersService.getPhotoCheck(101)).data;
  const [otherForm, form] = [new Photos(await read()), new Photos(await read())];
  otherForm.setLogo('/his.jpg');
  otherForm.addMedia('/his-hall.jpg');
  await otherForm.submit();
  confirmMock.mockClear();

  if (hasBoth) form.setLogo('/mine.jpg');
  form.addMedia('/mine-hall.jpg');
  await ignoreFailure(form.submit());
  expect([form.isUnderReview, confirmMock.mock.calls[0]?.[0]?.contentText]).toEqual(
    hasBoth ? [false, '现在是\n门面招牌照片：有改动'] : [true, undefined],
  );
  expect(await read()).toMatchObject({
    thumbnails_url: hasBoth ? '/mine.jpg' : '/his.jpg',
    media_url: expect.arrayContaining(['/his-hall.jpg']),
  });
  confirmMock.mockRestore();
});

/** Opens a venue's description like its screen does. `close` does what closing the screen does. */
async function openDescription(venueId: number) {
  stadium.setInfo({ id: venueId });
  const description = await Description.open();
  return {
    description,
    info: rootStore.applyController.stadiumInfoModel,
    close: description.autosaveDraft(),
  };
}

test('a draft stays with its venue, and confirming after a venue switch saves nothing', async () => {
  signInAs(sandbox());
  sandbox().world.venue(101)!.detail.ground_max_height = 0;
  const { description, close } = await openDescription(102);
  Object.assign(description.data, { ...complete, ground_count: description.data.ground_count });
  description.setAttr('stadium_size')('1600');
  description.toggleTag(19);
  const saving = description.save();
  await waitUntil(() => alert.config.state);
  stadium.setInfo({ id: 101 });
  alert.tapConfirm();
  await expect(saving).rejects.toMatchObject({ stale: true });
  expect(sandbox().sent('stadium/save-stadium-info')).toEqual([]);
  close();

  expect((await openDescription(101)).description.data.stadium_size).toBe('1200');
  expect((await openDescription(102)).description.data).toMatchObject({
    stadium_size: '1600',
    tags: expect.arrayContaining([19]),
  });
});

test('the draft includes edits to the first page of the application', async () => {
  signInAs(sandbox());
  const { info, close } = await openDescription(102);
  info.setAttr('stadium_phone')('010-11112222');
  info.setAttr('stadium_addr')('朝阳北路102号');
  rootStore.applyController.reset();
  close();
  const { description } = await openDescription(102);
  expect(info.data).toMatchObject({
    stadium_phone: '010-11112222',
    stadium_addr: '朝阳北路102号',
    guard: '王建国',
  });
  expect(Object.keys(description.data)).toEqual(Object.keys(complete));
});

describe('an old draft', () => {
  /** Signs in to a WeChat venue: other venues can't change their description once it is submitted. */
  beforeEach(() => signInAs(sandbox(), 4));

  test('restores only the edited fields: the others show what has been saved since', async () => {
    const venue = sandbox().world.venue(104)!;
    venue.tags = [1, 2];
    const { description, info, close } = await openDescription(104);
    description.setAttr('stadium_size')('2000');
    description.toggleTag(19);
    info.setAttr('county_id')(110108);
    close();
    Object.assign(venue, { name: '新馆', tags: [2, 5] });
    Object.assign(venue.detail, { stadium_size: 1800, members_count: 9 });

    const later = await openDescription(104);
    expect(later.description.data).toMatchObject({
      stadium_size: '2000',
      members_count: '9',
      tags: [2, 5, 19],
    });
    expect(later.info.data).toMatchObject({ stadium_name: '新馆', county_id: 110108 });
    const confirmMock = jest.spyOn(alert, 'confirm').mockResolvedValue(true);
    await later.description.save();
    expect(confirmMock.mock.calls.map(([config]) => config?.contentText)).toEqual([
      '现在是\n场馆面积：1800',
      '提交后不能修改',
    ]);
    expect(venue).toMatchObject({ name: '新馆', detail: { stadium_size: 2000, members_count: 9 } });
    confirmMock.mockRestore();
  });

  test('from an earlier version of the app only fills empty fields', async () => {
    stadium.setInfo({ id: 104 });
    sandbox().world.venue(104)!.detail.stadium_floor_desc = '';
    await stadium.setCacheWithStadiumId('StadiumManageStadiumInfoPageCache', {
      ...complete,
      stadium_size: '1',
      info: { stadium_name: '旧馆' },
    });
    const { description, info } = await openDescription(104);
    expect(description.data).toMatchObject({ stadium_size: '1200', stadium_floor_desc: '2楼' });
    expect(info.data.stadium_name).not.toBe('旧馆');
  });
});
