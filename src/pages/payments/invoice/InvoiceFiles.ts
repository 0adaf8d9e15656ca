import { documents } from 'kovan-platform/documents';
import { confirm } from 'kovan-state/alerts';
import { Base } from 'kovan-state/Base';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope, inScope, stillHere } from 'kovan-state/scope';
import type { Failure } from 'kovan-util/failure';
import { pdfType } from 'kovan-util/objectStorage';
import { isChineseWithLimit } from 'kovan-util/text';
import { observable, observableRef } from 'mobx';
import { Platform } from 'react-native';
import { settleAccountListRefs } from '@/pages/finance/records/settleAccountListRefs';
import { invoiceService } from '@/stores/payments/invoiceService';

export const nothingChosen = '请选择要上传的文件';
const mismatch = '你上传的发票金额合计与所选结算记录的应开发票金额不一致';

/** The photos and PDF files of one invoice. Each lies in the private bucket and is known to the servers. */
export class InvoiceFiles extends Base {
  /** Object paths. */
  @observableRef accessor files: string[] = [];
  @observableRef accessor pdf_files: { path: string; name: string }[] = [];
  @observable accessor isHandedIn = false;

  get paths(): string[] {
    return [...this.files, ...this.pdf_files.map(({ path }) => path)];
  }

  async addPhoto() {
    const path = await inScope(rootStore.file.uploadSecret());
    await this.#register(path, () => {
      this.files = [...this.files, path];
    });
  }

  async addPdf() {
    const file = await inScope(documents.pick(pdfType)).catch(this.rejectWith);
    const { name } = file;
    // A chooser may be told to show all files.
    if (file.type !== pdfType && !/\.pdf$/i.test(name)) return this.toast('请选择PDF文件');
    if (Platform.OS === 'ios' && isChineseWithLimit(name, 1)) return this.toast('请上传不带中文名称的文件');
    const path = await inScope(rootStore.file.uploadPdf(file));
    await this.#register(path, () => {
      this.pdf_files = [...this.pdf_files, { path, name }];
    });
  }

  /** The servers keep it. */
  remove(path: string) {
    this.files = this.files.filter((one) => one !== path);
    this.pdf_files = this.pdf_files.filter((one) => one.path !== path);
  }

  async submit(settleIds: string[]) {
    if (!this.paths.length) return this.toast(nothingChosen);
    const isHere = stillHere();
    if (!(await confirm({ title: '确定上传?', cancelText: '返回' })) || !isHere() || this.isHandedIn) return;
    const fields = {
      stadium_id: currentScope().venue,
      settlement_ids: settleIds.join(),
      pic_urls: this.paths.join(),
    };
    await this.sendChange('submit', {
      send: () => invoiceService.postUpload(fields),
      after: () => {
        this.isHandedIn = true;
      },
      done: '上传成功',
      refused: tellRefusal,
      reload: settleAccountListRefs.refreshSettleAccountList,
      once: { of: `invoice ${fields.settlement_ids}`, act: '上传', records: '转出记录' },
    });
  }

  #register(pic_url: string, keep: () => void) {
    const { venue } = currentScope();
    return this.sendChange('add', {
      send: () => invoiceService.postFile({ pic_url, stadium_id: venue }),
      after: keep,
      refused(failure) {
        failure.message ||= '网络超时';
      },
    });
  }
}

function tellRefusal({ isCommonError, message }: Failure) {
  if (!isCommonError) return false;
  rootStore.alertRepeat.tapAlertBase({ title: '提示', contentText: message || mismatch, alertText: '返回' });
  return true;
}
