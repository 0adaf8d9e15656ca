/** The two dialogs of the booking by hand open on these. */
export const explainEvent = 'hand_booking_modal';
export const receivedEvent = 'hanle_booking_receive_modal';
