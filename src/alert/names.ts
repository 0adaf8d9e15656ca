/** Four dialogs, so that one can open over another: a later one lies over the earlier ones. */
export const alertNames = ['alert', 'alertRepeat', 'alertOther', 'alertAgree'] as const;
