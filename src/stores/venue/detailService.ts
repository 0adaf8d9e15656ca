import { get, jsonBody, post, typedParams } from 'kovan-util/service';

/** Data from a venue's application to join the platform: documents, person in charge, lease. */
export type VenueDetail = Record<string, any>;

export const detailService = {
  stadiumDetailInfo: get('stadium-detail/info', (id: number) => ({ id })).returns<VenueDetail | null>(),
  stadiumDetailByStadiumId: get('stadium-detail/info_by_stadium', (venueId = 0) => ({
    stadium_id: venueId,
  })).returns<VenueDetail | null>(),
  stadiumDetailList: get('stadium-detail/list').returns<VenueDetail[] | { data?: VenueDetail[] } | null>(),
  stadiumDetailSave: post('stadium-detail/save', typedParams<VenueDetail>, jsonBody, true),
  stadiumInfoAdd: post('stadium-detail/add', typedParams<VenueDetail>),
};
