import data from './region.data.json';

/** A province, city or county of China, with its official six-digit id. */
export interface RegionRecord {
  id: number;
  parent_id: number;
  name: string;
  short_name: string;
  /** 1 province, 2 city, 3 county */
  level: 1 | 2 | 3;
}

type ProvinceData = [code: string, name: string, short: string, cities: [string, string, string, string][]];
type Id = number | string | null | undefined;

interface Level {
  byId: Map<number, RegionRecord>;
  byParent: Map<number, RegionRecord[]>;
}

const newLevel = (): Level => ({ byId: new Map(), byParent: new Map() });

function add({ byId, byParent }: Level, record: RegionRecord) {
  byId.set(record.id, record);
  const siblings = byParent.get(record.parent_id);
  if (siblings) siblings.push(record);
  else byParent.set(record.parent_id, [record]);
}

function readCounty(cityCode: string, text: string): RegionRecord {
  const [short = '', rest] = text.slice(2).split('|');
  return {
    id: Number(cityCode + text.slice(0, 2)),
    parent_id: Number(`${cityCode}00`),
    name: short + (rest ?? ''),
    short_name: rest === undefined ? short.slice(0, -1) : short,
    level: 3,
  };
}

/**
 * Builds the lookup tables, one for each level. Ids are only unique within a level: a city without counties
 * is also listed as its own county.
 */
function read() {
  const [provinces, cities, counties] = [newLevel(), newLevel(), newLevel()];
  for (const [code, name, short_name, inside] of data.provinces as ProvinceData[]) {
    const id = Number(`${code}0000`);
    add(provinces, { id, parent_id: 0, name, short_name, level: 1 });
    for (const [cityCode, city, short, texts] of inside) {
      add(cities, { id: Number(`${cityCode}00`), parent_id: id, name: city, short_name: short, level: 2 });
      for (const text of texts.split(',')) add(counties, readCounty(cityCode, text));
    }
  }
  return { provinces, cities, counties };
}

const { provinces, cities, counties } = read();

const childrenOf = (level: Level, id: Id): readonly RegionRecord[] => level.byParent.get(Number(id)) ?? [];
const names = (records: readonly RegionRecord[]) => records.map(({ name }) => name);

/** Maps a province to its cities, and each city to the names of its counties. */
type LinkedNames = Record<string, Record<string, string[]>[]>;

function getNames(citiesOnly?: false): LinkedNames[];
function getNames(citiesOnly: true): Record<string, string[]>[];
function getNames(citiesOnly = false) {
  return childrenOf(provinces, 0)
    .filter(({ id }) => childrenOf(cities, id).length)
    .map(({ id, name }) => {
      const own = childrenOf(cities, id);
      if (citiesOnly) return { [name]: names(own) };
      return { [name]: own.map((city) => ({ [city.name]: names(childrenOf(counties, city.id)) })) };
    });
}

function getNamesByIds(province: Id, city: Id, county?: Id, twoOnly = false): string[] {
  const found = [provinces.byId.get(Number(province)), cities.byId.get(Number(city))];
  if (!twoOnly) found.push(counties.byId.get(Number(county)));
  return found.every((record) => record !== undefined) ? names(found) : [];
}

function getIdsByName(province: string, city: string, county: string): [number, number, number] {
  const find = (level: Level, parent: number, name: string) =>
    childrenOf(level, parent).find((record) => record.name === name)?.id ?? 0;
  const provinceId = find(provinces, 0, province);
  const cityId = provinceId && find(cities, provinceId, city);
  return [provinceId, cityId, cityId && find(counties, cityId, county)];
}

export interface AreaFields {
  province_name?: string;
  city_name?: string;
  county_name?: string;
  province_id?: Id;
  city_id?: Id;
  county_id?: Id;
}

function areaText(record: AreaFields, separator = '-'): string {
  const { province_name, city_name, county_name } = record;
  if (province_name && city_name && county_name)
    return [province_name, city_name, county_name].join(separator);
  return getNamesByIds(record.province_id, record.city_id, record.county_id).join(separator);
}

/** Returns the cities grouped by the first letter of their pinyin, in alphabetical order. */
const cityIndex = (): { letter: string; cities: RegionRecord[] }[] =>
  Object.entries(data.letters).map(([letter, codes]) => ({
    letter,
    cities: codes.split(',').map((code) => cities.byId.get(Number(`${code}00`))!),
  }));

/**
 * Functions for looking up regions. Load them only through `kovan-util/regionLazy`: their data is too large
 * to load with the first screen.
 */
export const regionTable = {
  getNames,
  getNamesByIds,
  getIdsByName,
  areaText,
  countiesOf: (cityId: Id) => childrenOf(counties, cityId),
  cityIndex,
};
