/**
 * Names of the alert stores, from bottom to top. Each store holds one dialog, which covers those of the
 * stores before it. This lets a dialog open another one above itself.
 */
export const alertNames = ['alert', 'alertRepeat', 'alertOther', 'alertAgree'] as const;
