import { timeText } from 'kovan-stadium/time';
import { now } from 'kovan-util/clock';
import { filter, mobileFilter } from 'kovan-util/phone';
import { toJson } from 'kovan-util/tools';
import type { Rule } from 'kovan-util/validate';

/**
 * Returns an empty form for the preparations before the installation: the network connection, the person who
 * assists during the installation (`builder`), and the person who receives the material.
 */
export const blankPreparation = () => ({
  hasNetwork: false,
  builder: '',
  builderMobile: '',
  builderPost: '',
  receiver: '',
  receiverMobile: '',
  receiverAddress: '',
});

export type Preparation = ReturnType<typeof blankPreparation>;

export const preparationRules: readonly Rule<Preparation>[] = [
  { field: 'hasNetwork', test: Boolean, message: '“智能场馆专用独立宽带”还未安装' },
  { field: 'builder', test: 'required', message: '请输入“配合人员的姓名”' },
  { field: 'builderMobile', test: 'required', message: '请填写“配合人员手机号”' },
  { field: 'builderMobile', test: 'mobile', message: '请确认“配合人员手机号”是否填写正确' },
  { field: 'builderPost', test: 'required', message: '请填写“配合人员部门及职务”' },
  { field: 'receiver', test: 'required', message: '请输入“收件人姓名”' },
  { field: 'receiverMobile', test: 'required', message: '请输入“收件人手机号”' },
  { field: 'receiverMobile', test: 'mobile', message: '请确认“收件人手机号”是否填写正确' },
  { field: 'receiverAddress', test: 'required', message: '请输入“收货地址”' },
];

/**
 * Returns the form as JSON, in the servers' format. Despite its name, the field `network` contains the time
 * of the submission.
 */
export const serializePreparation = (form: Preparation) =>
  JSON.stringify({
    network: timeText(now()),
    assistant: {
      username: form.builder,
      mobile: filter(form.builderMobile),
      position: form.builderPost,
    },
    material: {
      username: form.receiver,
      mobile: filter(form.receiverMobile),
      address: form.receiverAddress,
    },
  });

/**
 * Parses the submitted form. `sentAt` is empty if nothing has been submitted yet or the form can't be parsed.
 * In both cases, the manager can fill in the form.
 */
export function parsePreparation(content: string | null): Preparation & { sentAt: string } {
  const { network = '', assistant, material } = toJson(content);
  return {
    sentAt: network,
    hasNetwork: Boolean(network),
    builder: assistant?.username ?? '',
    builderMobile: mobileFilter(assistant?.mobile ?? ''),
    builderPost: assistant?.position ?? '',
    receiver: material?.username ?? '',
    receiverMobile: mobileFilter(material?.mobile ?? ''),
    receiverAddress: material?.address ?? '',
  };
}
