import { createElement } from 'react';
import { headerPart, page } from '@/components/page';

const Preview = headerPart(() => import('./manage/PreviewButton'));

export const stadiumManageRoutes = {
  // The home, and what it opens without a review
  StadiumManagePage: page(() => import('./manage/StadiumManagePage'), '场馆管理', {
    key: 'stadium-info',
    header: { right: createElement(Preview) },
  }),
  // Grounds and prices
  // What the platform reviews
  // The AI box
};
