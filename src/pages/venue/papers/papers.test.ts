import { rootStore } from 'kovan-state/rootStore';
import { setClock } from 'kovan-util/clock';
import { firstFailure } from 'kovan-util/validate';
import { assembleStores } from '@/app/stores';
import type { PhotoCheck } from '@/stores/venue/papersService';
import { signedIn, until, useSandbox } from '../../../../sandbox/testing';
import { loadApplication } from '../useApplication';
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
])('on the first of May a description with %j: %s', (fields, message) => {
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
])('the photos of %j open as %j', (check, expected) => {
  const { logo, medias, isUnderReview } = new Photos(check);
  expect({ logo, medias, isUnderReview }).toEqual(expected);
});

test('a review under way gives way to a new facade and a new interior photo, three in all', () => {
  const photos = new Photos({ ...stored, status: 0 });
  photos.addMedia('/3.jpg');
  photos.setLogo('');
  expect(photos.isUnderReview).toBe(true);
  photos.setLogo('/g.jpg');
  expect(photos.isUnderReview).toBe(false);
  photos.removeMedia(0);
  expect(photos.isUnderReview).toBe(true);
});

test('a draft stays with its venue, and a question that outlives a venue switch saves nothing', async () => {
  signedIn(sandbox());
  sandbox().world.venue(101)!.detail.ground_max_height = 0;
  stadium.setInfo({ id: 102 });
  const description = await Description.open();
  description.setAttr('stadium_size')('600');
  description.toggleTag(19);
  const saving = description.save();
  await until(() => alert.config.state);
  stadium.setInfo({ id: 101 });
  alert.tapConfirm();
  await expect(saving).rejects.toMatchObject({ stale: true });
  expect(sandbox().sent('stadium/save-stadium-info')).toEqual([]);

  expect((await Description.open()).data.stadium_size).toBe('1200');
  stadium.setInfo({ id: 102 });
  expect((await Description.open()).data).toMatchObject({
    stadium_size: '600',
    tags: expect.arrayContaining([19]),
  });
});

test('what is typed over the application’s first page is in the draft too, until it is saved', async () => {
  signedIn(sandbox());
  stadium.setInfo({ id: 102 });
  const open = async () => {
    await loadApplication();
    const description = await Description.open();
    return [description, description.keepInfo()] as const;
  };
  const model = rootStore.applyController.stadiumInfoModel;
  const [, stop] = await open();
  model.setAttr('stadium_phone')('010-11112222');
  model.setAttr('stadium_addr')('朝阳北路102号');
  rootStore.applyController.reset();
  stop();
  const [description] = await open();
  const { guard } = model.data;
  expect(model.data).toMatchObject({ stadium_phone: '010-11112222', stadium_addr: '朝阳北路102号' });
  expect([guard, description.data]).toEqual([
    '王建国',
    expect.not.objectContaining({ info: expect.anything() }),
  ]);
});
