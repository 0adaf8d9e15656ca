import { get } from 'kovan-util/service';

export const alertService = {
  getViewPlatform: get('stadium/view-platform'),
};
