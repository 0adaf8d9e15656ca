import type { VenueRecord } from 'kovan-stadium/venue/types';
import type { RecordForm } from 'kovan-state/RecordForm';
import { rootStore } from 'kovan-state/rootStore';
import { trainService } from '@/stores/training/trainService';
import { manageService } from '@/stores/venue/manageService';
import { reloadVenue, saveVenue } from './saveVenue';

/** Text that players read on the venue's page. */
export interface VenueText {
  label: string;
  placeholder: string;
  limit: number;
  /** Labels for the action log. */
  path: string[];
  /** Name of the action that saves the text, see `saveVenue`. */
  actionName: string;
  /** Returns the text from the venue's record. */
  read: () => string;
  send: (stadium_id: number, text: string) => Promise<unknown>;
  savedFields: (text: string) => VenueRecord;
  done?: string;
}

export const announcement: VenueText = {
  label: '场馆公告',
  placeholder: '请在此处填写内容，发布后，显示在球友端“Kovan运动App”您的场馆首页',
  limit: 200,
  path: ['管理功能', '经营管理', '进入场馆管理', '发布场馆公告'],
  actionName: 'venue.announce',
  read: () => rootStore.stadium.info.description ?? '',
  send: (stadium_id, description) => manageService.postAnnounce({ stadium_id, description }),
  savedFields: (description) => ({ description }),
};

export const trainingNotice: VenueText = {
  label: '场馆首页招生发布',
  placeholder: '在此填写场馆首页招生发布内容',
  limit: 1000,
  path: ['管理功能', '经营管理', '进入培训管理', '发布招生信息'],
  actionName: 'training.notice',
  read: () => rootStore.stadiumDetail.info.train_description ?? '',
  send: (stadium_id, description) => trainService.postNotice({ stadium_id, description }),
  savedFields: (train_description) => ({ detail: { ...rootStore.stadium.info.detail, train_description } }),
  done: '招生发布成功',
};

export function publishText(
  { label, actionName, read, send, savedFields, done }: VenueText,
  form: RecordForm<{ text: string }>,
) {
  const present = () => reloadVenue().then(() => ({ text: read() }));
  return saveVenue(actionName, {
    before: () => form.catchUp(present(), { text: label }),
    send: (id) => form.saving(send(id, form.data.text)),
    savedFields: () => savedFields(form.data.text),
    successText: done,
  });
}
