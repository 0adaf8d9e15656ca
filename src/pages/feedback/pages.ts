export const pages = [
  { route: 'Feedback', title: '申请反馈' },
  { route: 'FeedbackList', title: '我的反馈' },
];
