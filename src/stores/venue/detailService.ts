import { fields, get, jsonBody, post } from 'kovan-util/service';

/** What the application collected about a venue: papers, principal, lease. */
export type VenueDetail = Record<string, any>;

export const detailService = {
  stadiumDetailInfo: get('stadium-detail/info', (id: number) => ({ id })).gives<VenueDetail | null>(),
  stadiumDetailByStadiumId: get('stadium-detail/info_by_stadium', (venueId = 0) => ({
    stadium_id: venueId,
  })).gives<VenueDetail | null>(),
  stadiumDetailList: get('stadium-detail/list').gives<VenueDetail[] | { data?: VenueDetail[] } | null>(),
  stadiumDetailSave: post('stadium-detail/save', fields<VenueDetail>, jsonBody, true),
  stadiumInfoAdd: post('stadium-detail/add', fields<VenueDetail>),
};
