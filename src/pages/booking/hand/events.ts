/** Event that opens `HandBookingExplainModal`. Emitted by the button in the header. */
export const explainEvent = 'hand_booking_modal';
