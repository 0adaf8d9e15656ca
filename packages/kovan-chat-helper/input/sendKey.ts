/** The keyboard's own key sends, and the keyboard stays. */
export const sendKey = (send: () => void) => ({
  submitBehavior: 'submit' as const,
  onSubmitEditing: send,
});
