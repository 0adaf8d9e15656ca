/** How requests name the venue that they are about; 0 where there is none. */
export const ofVenue = (stadium_id?: number) => ({ stadium_id: stadium_id || 0 });
