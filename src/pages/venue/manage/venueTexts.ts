import type { VenueRecord } from 'kovan-stadium/venue/types';
import type { RecordForm } from 'kovan-state/RecordForm';
import { rootStore } from 'kovan-state/rootStore';
import { trainService } from '@/stores/training/trainService';
import { manageService } from '@/stores/venue/manageService';
import { changeVenue, readVenue } from './changeVenue';

/** A text that players read on the venue's page. */
export interface VenueText {
  label: string;
  placeholder: string;
  limit: number;
  /** For the action log. */
  path: string[];
  /** The name under which it is sent. */
  saving: string;
  /** As the venue holds it. */
  read: () => string;
  send: (stadium_id: number, text: string) => Promise<unknown>;
  saved: (text: string) => VenueRecord;
  done?: string;
}

export const announcement: VenueText = {
  label: '场馆公告',
  placeholder: '请在此处填写内容，发布后，显示在球友端“Kovan运动App”您的场馆首页',
  limit: 200,
  path: ['管理功能', '经营管理', '进入场馆管理', '发布场馆公告'],
  saving: 'venue.announce',
  read: () => rootStore.stadium.info.description ?? '',
  send: (stadium_id, description) => manageService.postAnnounce({ stadium_id, description }),
  saved: (description) => ({ description }),
};

export const trainingNotice: VenueText = {
  label: '场馆首页招生发布',
  placeholder: '在此填写场馆首页招生发布内容',
  limit: 1000,
  path: ['管理功能', '经营管理', '进入培训管理', '发布招生信息'],
  saving: 'training.notice',
  read: () => rootStore.stadiumDetail.info.train_description ?? '',
  send: (stadium_id, description) => trainService.postNotice({ stadium_id, description }),
  saved: (train_description) => ({ detail: { ...rootStore.stadium.info.detail, train_description } }),
  done: '招生发布成功',
};

export function publishText(
  { label, saving, read, send, saved, done }: VenueText,
  form: RecordForm<{ text: string }>,
) {
  const present = () => readVenue().then(() => ({ text: read() }));
  return changeVenue(saving, {
    before: () => form.catchUp(present(), { text: label }),
    send: (id) => form.saving(send(id, form.data.text)),
    saved: () => saved(form.data.text),
    done,
  });
}
