/*
 * Checks the label and the hint of the submit button for combinations of documents, video and
 * pictures. Each row becomes project items that go through `submitButtonState`.
 */
import { noItem, PROJECT_UPLOAD_AGREE, PROJECT_VIDEO_SIGN_AGREE } from '@/stores/upgrade/upgradeItems';
import { submitButtonState } from './application';

const item = (id: number, status = 0, result = 0, user_content: string | null = null) => ({
  ...noItem(),
  id,
  status: String(status),
  customer_operation: String(result),
  user_content,
});

const [waiting, passed] = ['已提交，等待审核', '审核通过，下一步'];

// In a pair, the first number is the status and the second the result: `[1]` is submitted, `[2,
// 1]` rejected and `[2, 2]` passed.
it.each<[documents: number[], video: number[], files: string, text: string, missing: string]>([
  [[0], [0], '', '提交', '请上传协议和证明'],
  [[0], [0], 'a', '提交', '请完成视频签约'],
  [[0], [1], 'a', '提交', ''],
  [[1], [2, 2], 'a', waiting, ''],
  [[2, 1], [2, 1], 'a', '提交', '请修改后再提交'],
  [[2, 1], [2, 1], 'a,b', '提交', ''],
  [[2, 2], [1], 'a', waiting, ''],
  [[2, 2], [2, 2], 'a', '提交', '请重新视频签约'],
  [[2, 2], [2, 1], 'a', passed, ''],
])(
  'documents %j, video %j and pictures "%s" lead to the button %s',
  (documents, video, files, text, missing) => {
    // Documents with a status store 'a', so the pictures 'a' count as unchanged and 'a,b' as
    // changed.
    const step = submitButtonState({
      example: item(1, 1),
      documents: item(PROJECT_UPLOAD_AGREE, documents[0], documents[1], documents[0] ? 'a' : null),
      video: item(PROJECT_VIDEO_SIGN_AGREE, video[0], video[1]),
      files: files.split(',').filter(Boolean),
    });
    expect([step.text, step.missing || '']).toEqual([text, missing]);
  },
);
