/** The pages of the application, by their number. */
export const STADIUM_INFO_PAGE = 1;
export const BUSINESS_QUALIFICATION_PAGE = 3;
export const APPLY_AGREE_PAGE = 4;
