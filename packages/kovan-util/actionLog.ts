import { postApi } from './api';
import { maskSecrets } from './mask';

export interface ActionLogRecord {
  /** The path from the menu to the action, as Chinese labels. A string is a path with a single label. */
  path?: string | string[];
  notice_key?: string;
  postData?: unknown;
  stadium_id?: number;
  stadium_type?: string;
  stadium_name?: string;
  [more: string]: unknown;
}

/**
 * A log function that a screen passes to other screens and components. It prepends the screen's own labels to
 * `path`.
 */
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
/** Starts logging. Called once the manager has accepted the privacy policy. */
export const enableActionLog = () => {
  enabled = true;
};

/** Reports to the server what a manager did. Doesn't wait for the response and never throws. */
export function log(record: ActionLogRecord) {
  if (!enabled) return;
  const { path = [], ...more } = record;
  const labels = pathOf(Array.isArray(path) ? path : [path]);
  const entry = maskSecrets({ ...context, ...more, path: labels }) as object;
  postApi('log-notify/log', entry, { quiet: true });
}
