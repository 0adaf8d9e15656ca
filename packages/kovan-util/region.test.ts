import { autorun } from 'mobx';
import { regionTable } from './region';
import { loadRegions, regionsIfLoaded } from './regionLazy';

test.each([
  [
    ['福建省', '厦门市', '思明区'],
    [350000, 350200, 350203],
  ],
  [
    ['北京市', '市辖区', '朝阳区'],
    [110000, 110100, 110105],
  ],
  [
    ['广东省', '东莞市', '东莞市'],
    [440000, 441900, 441900],
  ],
  [
    ['湖北省', '省直辖县级行政区划', '仙桃市'],
    [420000, 429000, 429004],
  ],
])('%j has the ids %j', (names, ids) => {
  expect(regionTable.getIdsByName(...(names as [string, string, string]))).toEqual(ids);
  expect(regionTable.getNamesByIds(...(ids as [number, number, number]))).toEqual(names);
});

test('unknown names have the id 0, and unknown ids have no names', () => {
  expect(regionTable.getIdsByName('福建省', '厦门市', '朝阳区')).toEqual([350000, 350200, 0]);
  expect(regionTable.getIdsByName('某省', '厦门市', '思明区')).toEqual([0, 0, 0]);
  expect(regionTable.getNamesByIds(350000, 350200, 0)).toEqual([]);
  expect(regionTable.getNamesByIds('350000', '350200', 0, true)).toEqual(['福建省', '厦门市']);
});

test('the names for the picker are nested: provinces, cities and, if needed, counties', () => {
  const names = regionTable.getNames();
  expect(names).toHaveLength(31);
  expect(names[0]?.北京市?.[0]?.市辖区).toContain('朝阳区');
  expect(regionTable.getNames(true)[12]).toMatchObject({ 福建省: expect.arrayContaining(['厦门市']) });
});

test.each([
  [{ province_name: '甲', city_name: '乙', county_name: '丙', province_id: 350000 }, '甲-乙-丙'],
  [{ province_name: '甲', province_id: 350000, city_id: 350200, county_id: 350203 }, '福建省-厦门市-思明区'],
  [{ province_id: 350000, city_id: 350200, county_id: 0 }, ''],
])('the area of %j is shown as "%s"', (record, text) => {
  expect(regionTable.areaText(record)).toBe(text);
});

test('the short names of counties are unique and readable', () => {
  const short = (cityId: number) => regionTable.countiesOf(cityId).map(({ short_name }) => short_name);
  expect(short(350200)).toEqual(['思明', '海沧', '湖里', '集美', '同安', '翔安']);
  expect(short(653200)).toEqual(expect.arrayContaining(['和田市', '和田县', '墨玉']));
  expect(short(130500)).toEqual(expect.arrayContaining(['威县']));
});

test('cities are grouped by the first letter of their pinyin', () => {
  const find = (wanted: string) =>
    regionTable.cityIndex().find(({ cities }) => cities.some(({ short_name }) => short_name === wanted))
      ?.letter;
  expect(['北京', '重庆', '长沙', '厦门', '六安'].map(find)).toEqual(['B', 'C', 'C', 'X', 'L']);
});

test('texts that need the region table are updated once it has loaded', async () => {
  const drawn: (string | undefined)[] = [];
  const stop = autorun(() => drawn.push(regionsIfLoaded()?.getNamesByIds(350000, 350200, 0, true).join('')));
  await loadRegions();
  stop();
  expect(drawn).toEqual([undefined, '福建省厦门市']);
});
