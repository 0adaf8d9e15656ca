/** A demo venue shows everything and lets nobody act. */
export const notOnDemoText = '当前为演示场馆，没有此操作权限';
