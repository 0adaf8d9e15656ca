export const noBlocks = { text: '您还没有包场信息', hint: '请联系馆长添加包场' };
