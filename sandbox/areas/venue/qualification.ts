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

interface Held {
  paths: Record<string, string>;
  attachments: string[];
  marks: Record<string, string>;
  /** The checks that refuse once, so that a person can see it. */
  refusals: Record<string, string>;
}

const held = part(() => new Map<number, Held>());

function heldOf(world: World, { id, detail }: VenueSeed): Held {
  const seeded = (name: string) => detail[name] ?? detail[name.replace(/_pic$/, '')] ?? '';
  const papers = held(world).get(id) ?? {
    paths: Object.fromEntries(pictures.map((name) => [name, seeded(name)])),
    attachments: [],
    marks: {},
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
  const { paths, attachments, marks } = heldOf(world, venue);
  return {
    qualification: { ...paths, attachments, qualification_ignore: 0 },
    verified: { qualification: marks },
  };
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
    const isWhole = pictures.every((one) => paths[one]) && !Object.values(marks).some(Boolean);
    venue.is_fill_qualification = isWhole ? 1 : 0;
    if (!marks[name]) return;
    delete refusals[name];
    refuse(marks[name]);
  },
  'POST stadium-enter-manage/add-attachment': (call) => {
    attachmentsOf(call).attachments.push(call.params.urls);
  },
  'POST stadium-enter-manage/del-attachment': (call) => {
    const papers = attachmentsOf(call);
    papers.attachments = papers.attachments.filter((path) => path !== call.params.urls);
  },
};
