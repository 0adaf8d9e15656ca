/** Shown when a user tries to change something in a demo venue, which can only be viewed. */
export const notOnDemoText = '当前为演示场馆，没有此操作权限';
