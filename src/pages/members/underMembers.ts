/** The options of a page that is reached from the member list. */
export const underMembers = (name: string) => ({ guard: true, label: `会员管理 - ${name}` });
