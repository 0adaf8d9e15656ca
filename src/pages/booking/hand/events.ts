/** Event that opens the explanation dialog. Emitted by the button in the header. */
export const explainEvent = 'hand_booking_modal';
