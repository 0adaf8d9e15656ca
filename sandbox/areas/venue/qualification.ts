import type { VenueSeed } from '../../data/venues';
import { type Call, type Routes, refuse, requireFields } from '../../types';
import { perWorld, type World } from '../../world';
import { venueOf } from '.';

/** Names of the fields that are checked, by the `type` of the check. */
const names = [
  '',
  'business_license_pic',
  'principal_identity_card_pic_positive',
  'principal_identity_card_pic_contrary',
  'principal_identity_card_person_pic',
  'principal_identity_card_mismatch',
];
const pictureFields = names.slice(1, 5);

export const refusedLicence = '营业执照已过期，请重新上传';

interface StoredPapers {
  paths: Record<string, string>;
  attachments: string[];
  /** 1 if the manager hands the documents in later. */
  ignore?: number;
  marks: Record<string, string>;
  /**
   * By field: the reason with which its next check fails. Each applies only once, so that the manager's
   * second try succeeds.
   */
  nextRefusals: Record<string, string>;
}

const storedPapers = perWorld(() => new Map<number, StoredPapers>());

function storedPapersOf(world: World, { id, detail, apply_status }: VenueSeed): StoredPapers {
  const initialPath = (name: string) => detail[name] ?? detail[name.replace(/_pic$/, '')] ?? '';
  const papers: StoredPapers = storedPapers(world).get(id) ?? {
    paths: Object.fromEntries(pictureFields.map((name) => [name, initialPath(name)])),
    attachments: [],
    marks: apply_status === 3 ? { business_license_pic: refusedLicence } : {},
    nextRefusals: {},
  };
  storedPapers(world).set(id, papers);
  return papers;
}

/**
 * Resets the venue's documents to those of the seed data, or to none. With `refused`, the first check of the
 * identity card's emblem side and the first comparison with the licence also fail.
 */
export function resetPapers(world: World, venue: VenueSeed, to: 'usual' | 'none' | 'refused') {
  storedPapers(world).delete(venue.id);
  venue.is_fill_qualification = to === 'usual' ? 1 : 0;
  if (to === 'usual') return;
  const papers = storedPapersOf(world, venue);
  for (const name of pictureFields) papers.paths[name] = '';
  if (to === 'refused')
    papers.nextRefusals = {
      principal_identity_card_pic_contrary: '图片有反光，请重新拍摄',
      principal_identity_card_mismatch: '身份证与营业执照的法人不一致',
    };
}

/** Returns the venue's documents for its application. */
export function papersOf(world: World, venue: VenueSeed) {
  const { paths, attachments, marks, ignore = 0 } = storedPapersOf(world, venue);
  return { qualification: { ...paths, attachments, qualification_ignore: ignore }, marks };
}

export function refusePaper(world: World, venue: VenueSeed, mark: Record<string, string>) {
  Object.assign(storedPapersOf(world, venue).marks, mark);
  venue.is_fill_qualification = 0;
}

/** Returns why the documents can't be reviewed yet, by field name. */
export function paperProblems(world: World, venue: VenueSeed): Record<string, string> {
  const { paths, marks } = storedPapersOf(world, venue);
  const missing = pictureFields.filter((name) => !paths[name]).map((name) => [name, '请上传图片']);
  const refused = Object.entries(marks).filter(([, mark]) => mark);
  return Object.fromEntries([...missing, ...refused]);
}

function updateCompleteness(world: World, venue: VenueSeed) {
  venue.is_fill_qualification = Object.keys(paperProblems(world, venue)).length ? 0 : 1;
}

function papersForAttachment(call: Call) {
  requireFields(call.params, 'urls');
  const papers = storedPapersOf(call.world, venueOf(call));
  papers.marks.attachment = '';
  return papers;
}

export const qualification: Routes = {
  'POST stadium-enter-manage/check-pic': (call) => {
    const venue = venueOf(call);
    const { paths, marks, nextRefusals } = storedPapersOf(call.world, venue);
    const name = names[Number(call.params.type)] || refuse('参数错误：type');
    if (name in paths) paths[name] = call.params.path ?? '';
    marks[name] = paths[name] === '' ? '' : (nextRefusals[name] ?? '');
    updateCompleteness(call.world, venue);
    if (!marks[name]) return;
    delete nextRefusals[name];
    refuse(marks[name]);
  },
  'POST stadium-enter-manage/add-stadium-qualification': (call) => {
    requireFields(call.params, 'stadium_id', 'qualification_ignore');
    const venue = venueOf(call);
    const papers = storedPapersOf(call.world, venue);
    papers.ignore = Number(call.params.qualification_ignore);
    for (const name of pictureFields) {
      const path = call.params[name] ?? refuse(`参数错误：缺少 ${name}`);
      if (path !== papers.paths[name]) papers.marks[name] = '';
      papers.paths[name] = path;
    }
    updateCompleteness(call.world, venue);
  },
  'POST stadium-enter-manage/add-attachment': (call) => {
    papersForAttachment(call).attachments.push(call.params.urls);
  },
  'POST stadium-enter-manage/del-attachment': (call) => {
    const papers = papersForAttachment(call);
    papers.attachments = papers.attachments.filter((path) => path !== call.params.urls);
  },
};
