/** Event that opens `HandBookingExplainModal`. Emitted by `ExplainButton` in the header. */
export const explainEvent = 'hand_booking_modal';
