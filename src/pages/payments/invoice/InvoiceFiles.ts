import { documents } from 'kovan-platform/documents';
import { confirm } from 'kovan-state/alerts';
import { Base } from 'kovan-state/Base';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope, ifSameVenue, trackScreen } from 'kovan-state/scope';
import type { Failure } from 'kovan-util/failure';
import { pdfType } from 'kovan-util/objectStorage';
import { isChineseWithLimit } from 'kovan-util/text';
import { observable, observableRef } from 'mobx';
import { Platform } from 'react-native';
import { settleAccountListRefs } from '@/pages/finance/records/settleAccountListRefs';
import { invoiceService } from '@/stores/payments/invoiceService';

export const nothingChosen = '请选择要上传的文件';
const mismatchText = '你上传的发票金额合计与所选结算记录的应开发票金额不一致';

/** The photos and PDF files of one invoice, stored in the private bucket and registered with the servers. */
export class InvoiceFiles extends Base {
  /** Storage paths of the photos in the private bucket. */
  @observableRef accessor files: string[] = [];
  @observableRef accessor pdf_files: { path: string; name: string }[] = [];
  @observable accessor isSubmitted = false;

  get paths(): string[] {
    return [...this.files, ...this.pdf_files.map(({ path }) => path)];
  }

  async addPhoto() {
    const path = await ifSameVenue(rootStore.file.uploadSecret());
    await this.#register(path, () => {
      this.files = [...this.files, path];
    });
  }

  async addPdf() {
    const file = await ifSameVenue(documents.pick(pdfType)).catch(this.rejectWith);
    const { name } = file;
    // Check the type again: some file pickers let the manager switch to all types of files.
    if (file.type !== pdfType && !/\.pdf$/i.test(name)) return this.toast('请选择PDF文件');
    if (Platform.OS === 'ios' && isChineseWithLimit(name, 1)) return this.toast('请上传不带中文名称的文件');
    const path = await ifSameVenue(rootStore.file.uploadPdf(file));
    await this.#register(path, () => {
      this.pdf_files = [...this.pdf_files, { path, name }];
    });
  }

  /** Removes a file from the invoice. The servers keep the file. */
  remove(path: string) {
    this.files = this.files.filter((one) => one !== path);
    this.pdf_files = this.pdf_files.filter((one) => one.path !== path);
  }

  async submit(settleIds: string[]) {
    if (!this.paths.length) return this.toast(nothingChosen);
    const isHere = trackScreen();
    if (!(await confirm({ title: '确定上传?', cancelText: '返回' })) || !isHere() || this.isSubmitted) return;
    const fields = {
      stadium_id: currentScope().venue,
      settlement_ids: settleIds.join(),
      pic_urls: this.paths.join(),
    };
    await this.sendChange('submit', {
      send: () => invoiceService.postUpload(fields),
      onSuccess: () => {
        this.isSubmitted = true;
      },
      successText: '上传成功',
      onRefused: showRejection,
      reload: settleAccountListRefs.refreshSettleAccountList,
      repeatGuard: { key: `invoice ${fields.settlement_ids}`, action: '上传', shownIn: '转出记录' },
    });
  }

  #register(pic_url: string, addFile: () => void) {
    const { venue } = currentScope();
    return this.sendChange('add', {
      send: () => invoiceService.postFile({ pic_url, stadium_id: venue }),
      onSuccess: addFile,
      onRefused(failure) {
        failure.message ||= '网络超时';
      },
    });
  }
}

function showRejection({ isCommonError, message }: Failure) {
  if (!isCommonError) return false;
  rootStore.alertRepeat.tapAlertBase({
    title: '提示',
    contentText: message || mismatchText,
    alertText: '返回',
  });
  return true;
}
