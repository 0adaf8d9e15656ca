import { postApi } from './api';
import { maskSecrets } from './mask';

export interface ActionLogRecord {
  /** Chinese labels from the menu to the action; a single text counts as one label. */
  path?: string | string[];
  notice_key?: string;
  postData?: unknown;
  stadium_id?: number;
  stadium_type?: string;
  stadium_name?: string;
  [more: string]: unknown;
}

/** What a screen hands on to log through it: it puts its own labels in front. */
export type ActionLog = (path: string[], more?: object) => unknown;

const context = { stadium_id: 0, stadium_manager_record_id: 0, stadium_name: '' };
let pathOf = (path: string[]) => path;
let enabled = false;

export const setStadiumId = (id = 0) => {
  context.stadium_id = id;
};
export const setStadiumManagerRecordId = (id = 0) => {
  context.stadium_manager_record_id = id;
};
export const setName = (name = '') => {
  context.stadium_name = name;
};
export const setPathCallback = (callback: (path: string[]) => string[]) => {
  pathOf = callback;
};
/** Nothing is logged before the manager has accepted the privacy terms. */
export const enableActionLog = () => {
  enabled = true;
};

/** Tells the server what a manager did. Never waits, never fails towards the caller. */
export function log(record: ActionLogRecord) {
  if (!enabled) return;
  const { path = [], ...more } = record;
  const labels = pathOf(Array.isArray(path) ? path : [path]);
  const entry = maskSecrets({ ...context, ...more, path: labels }) as object;
  postApi('log-notify/log', entry, { quiet: true });
}
