import type { VenueRecord } from 'kovan-stadium/venue/types';
import type { Entry } from '@/components/entry';
import { qrCodeParams } from '@/pages/home/ai/entries';

/**
 * Returns the URL of the venue's QR code. The current venue's record and the records in the venue list have
 * it in different fields.
 */
function qrCodeOf(venue?: VenueRecord): string {
  const { detail, stadium_detail } = venue ?? {};
  return String(detail?.report_down_qrcode || stadium_detail?.report_down_qrcode || '');
}

/** Returns the marketing tools that are offered on both `MarketingToolsPage` and `OperationHomePage`. */
export const marketingTools = (venue?: VenueRecord) =>
  ({
    precision: { to: 'PrecisionMarketingPage' },
    posters: { to: 'TemplatePickPage', params: { title: '聚合营销' } },
    ranking: { to: 'StadiumRankingPage' },
    qrCode: { to: 'StadiumPublicityDetail', params: qrCodeParams('场馆专用二维码', qrCodeOf(venue)) },
  }) satisfies Record<string, Entry>;
