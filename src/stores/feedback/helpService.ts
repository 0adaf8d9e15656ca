import { get } from 'kovan-util/service';

export interface HelpItem {
  id: number;
  title: string;
  /** 1 for help about AI venues. */
  category_id: number;
  /** HTML */
  content: string;
}

export const helpPageSize = 20;

export const helpService = {
  getHelpList: get('help/list', { page: 1, page_size: helpPageSize, keyword: '' }).returns<{
    page_list?: HelpItem[];
  } | null>(),
};
