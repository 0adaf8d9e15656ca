import type { VenueRecord } from 'kovan-stadium/venue/types';
import type { Entry } from '@/components/entry';
import { qrCodeParams } from '@/pages/home/ai/entries';

/** The record that is current has other details than those of the list. */
function qrCodeOf(venue?: VenueRecord): string {
  const { detail, stadium_detail } = venue ?? {};
  return String(detail?.report_down_qrcode || stadium_detail?.report_down_qrcode || '');
}

/** The tools that the operation home and the page of the marketing tools share. */
export const marketing = (venue?: VenueRecord) =>
  ({
    precision: { to: 'PrecisionMarketingPage' },
    posters: { to: 'TemplatePickPage', params: { title: '聚合营销' } },
    ranking: { to: 'StadiumRankingPage' },
    qrCode: { to: 'StadiumPublicityDetail', params: qrCodeParams('场馆专用二维码', qrCodeOf(venue)) },
  }) satisfies Record<string, Entry>;
