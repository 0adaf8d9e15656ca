/** Returns input props that make the keyboard's return key send the message. The keyboard stays open. */
export const sendKey = (send: () => void) => ({
  submitBehavior: 'submit' as const,
  onSubmitEditing: send,
});
