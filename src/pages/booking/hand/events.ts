/** The header's button opens the explanation by this. */
export const explainEvent = 'hand_booking_modal';
