import type { VenueRecord } from 'kovan-stadium/venue/types';
import type { Entry } from '@/components/entry';

/** Without a picture of it the page shows none. The record that is current has other details than those of the list. */
export function qrCodeOf(venue?: VenueRecord): string {
  const { detail, stadium_detail } = venue ?? {};
  return String(detail?.report_down_qrcode || stadium_detail?.report_down_qrcode || '');
}

/** The tools that the operation home and the page of the marketing tools share. */
export function marketing(venue?: VenueRecord) {
  const title = '场馆专用二维码';
  const url = qrCodeOf(venue);
  return {
    precision: { to: 'PrecisionMarketingPage' },
    posters: { to: 'TemplatePickPage', params: { title: '聚合营销' } },
    ranking: { to: 'StadiumRankingPage' },
    qrCode: { to: 'StadiumPublicityDetail', params: { item: { title, id: 1, thumb_url: url, url }, title } },
  } satisfies Record<string, Entry>;
}
