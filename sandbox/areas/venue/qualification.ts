import type { VenueSeed } from '../../data/venues';
import { type Call, need, type Routes, refuse } from '../../types';
import { part, type World } from '../../world';
import { venueOf } from '.';

/** By the `type` of their check. */
const names = [
  '',
  'business_license_pic',
  'principal_identity_card_pic_positive',
  'principal_identity_card_pic_contrary',
  'principal_identity_card_person_pic',
  'principal_identity_card_mismatch',
];
const pictures = names.slice(1, 5);

export const refusedLicence = '营业执照已过期，请重新上传';

interface Held {
  paths: Record<string, string>;
  attachments: string[];
  /** 1: they are handed in later. */
  ignore?: number;
  marks: Record<string, string>;
  /** The checks that refuse once, so that a person can see it. */
  refusals: Record<string, string>;
}

const held = part(() => new Map<number, Held>());

function heldOf(world: World, { id, detail, apply_status }: VenueSeed): Held {
  const seeded = (name: string) => detail[name] ?? detail[name.replace(/_pic$/, '')] ?? '';
  const papers: Held = held(world).get(id) ?? {
    paths: Object.fromEntries(pictures.map((name) => [name, seeded(name)])),
    attachments: [],
    marks: apply_status === 3 ? { business_license_pic: refusedLicence } : {},
    refusals: {},
  };
  held(world).set(id, papers);
  return papers;
}

/** Back to those of the seed, or to none; with `refused` the first emblem side and comparison fail. */
export function resetPapers(world: World, venue: VenueSeed, to: 'usual' | 'none' | 'refused') {
  held(world).delete(venue.id);
  venue.is_fill_qualification = to === 'usual' ? 1 : 0;
  if (to === 'usual') return;
  const papers = heldOf(world, venue);
  for (const name of pictures) papers.paths[name] = '';
  if (to === 'refused')
    papers.refusals = {
      principal_identity_card_pic_contrary: '图片有反光，请重新拍摄',
      principal_identity_card_mismatch: '身份证与营业执照的法人不一致',
    };
}

/** The papers' share of a venue's application. */
export function papersOf(world: World, venue: VenueSeed) {
  const { paths, attachments, marks, ignore = 0 } = heldOf(world, venue);
  return { qualification: { ...paths, attachments, qualification_ignore: ignore }, marks };
}

export function refusePaper(world: World, venue: VenueSeed, mark: Record<string, string>) {
  Object.assign(heldOf(world, venue).marks, mark);
  venue.is_fill_qualification = 0;
}

/** What keeps the papers from being reviewed, by picture. */
export function paperFaults(world: World, venue: VenueSeed): Record<string, string> {
  const { paths, marks } = heldOf(world, venue);
  const missing = pictures.filter((name) => !paths[name]).map((name) => [name, '请上传图片']);
  const refused = Object.entries(marks).filter(([, mark]) => mark);
  return Object.fromEntries([...missing, ...refused]);
}

function checkWhole(world: World, venue: VenueSeed) {
  venue.is_fill_qualification = Object.keys(paperFaults(world, venue)).length ? 0 : 1;
}

function attachmentsOf(call: Call) {
  need(call.params, 'urls');
  const papers = heldOf(call.world, venueOf(call));
  papers.marks.attachment = '';
  return papers;
}

export const qualification: Routes = {
  'POST stadium-enter-manage/check-pic': (call) => {
    const venue = venueOf(call);
    const { paths, marks, refusals } = heldOf(call.world, venue);
    const name = names[Number(call.params.type)] || refuse('参数错误：type');
    if (name in paths) paths[name] = call.params.path ?? '';
    marks[name] = paths[name] === '' ? '' : (refusals[name] ?? '');
    checkWhole(call.world, venue);
    if (!marks[name]) return;
    delete refusals[name];
    refuse(marks[name]);
  },
  'POST stadium-enter-manage/add-stadium-qualification': (call) => {
    need(call.params, 'stadium_id', 'qualification_ignore');
    const venue = venueOf(call);
    const papers = heldOf(call.world, venue);
    papers.ignore = Number(call.params.qualification_ignore);
    for (const name of pictures) {
      const path = call.params[name] ?? refuse(`参数错误：缺少 ${name}`);
      if (path !== papers.paths[name]) papers.marks[name] = '';
      papers.paths[name] = path;
    }
    checkWhole(call.world, venue);
  },
  'POST stadium-enter-manage/add-attachment': (call) => {
    attachmentsOf(call).attachments.push(call.params.urls);
  },
  'POST stadium-enter-manage/del-attachment': (call) => {
    const papers = attachmentsOf(call);
    papers.attachments = papers.attachments.filter((path) => path !== call.params.urls);
  },
};
