/** Page numbers of a venue's application to join the platform. */
export const STADIUM_INFO_PAGE = 1;
export const BUSINESS_INFO_PAGE = 2;
export const BUSINESS_QUALIFICATION_PAGE = 3;
export const APPLY_AGREE_PAGE = 4;

/** Whether players can see this page's data in their app once the venue is listed there. */
export const isRead = (page: number) => page === STADIUM_INFO_PAGE || page === BUSINESS_INFO_PAGE;

export const menus = [
  { label: '场馆信息', value: STADIUM_INFO_PAGE },
  { label: '营业信息', value: BUSINESS_INFO_PAGE },
  { label: '经营资质', value: BUSINESS_QUALIFICATION_PAGE },
  { label: '视频签约', value: APPLY_AGREE_PAGE },
];
