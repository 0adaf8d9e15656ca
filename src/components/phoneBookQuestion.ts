/** Says what the phone book is wanted for, before the system asks. */
export const phoneBookQuestion = {
  title: '“Kovan运动”想访问您的通讯录',
  contentText: '方便您一键添加用户',
  cancelText: '不允许',
  confirmText: '好',
};
