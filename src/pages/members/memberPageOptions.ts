/** Returns the route options of a page that is reached from the member list. */
export const memberPageOptions = (name: string) => ({ guard: true, label: `会员管理 - ${name}` });
