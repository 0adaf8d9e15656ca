export const READ_FAILED = '本机存储读取失败';
export const WRITE_FAILED = '本机存储写入失败，请检查剩余空间';
