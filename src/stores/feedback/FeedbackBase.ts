import type { Change } from 'kovan-state/change';
import { FormBase } from 'kovan-state/FormBase';
import { observable, observableRef } from 'mobx';
import { type NewWorkOrder, type WorkOrder, workOrderApi } from './workOrderApi';

const blankForm = {
  /** 2 for feedback about the venue, otherwise 1. */
  type: 1,
  stadium_id: 0,
  stadium_name: '',
  stadium_ground_id: 0,
  stadium_ground_name: '',
  content: '',
  attachment: '',
  /** Storage paths of the pictures, in the order in which they were added. */
  files: [] as string[],
  category_id: 0,
};

export type FeedbackForm = typeof blankForm;

/**
 * Base class of the stores for writing feedback, or a reply to it. The servers call feedback a work order.
 */
export class FeedbackBase extends FormBase<FeedbackForm, WorkOrder> {
  @observableRef accessor categories: { id: number; category_name: string }[] = [];
  /** Name of the feedback page that is shown. */
  @observable accessor route_name = 'Feedback';
  /**
   * Unused here, kept for code outside this repository: whether the menu of suggestions is open, the index of
   * the chosen suggestion, and whether its answer is shown.
   */
  @observable accessor suggestionVisible = false;
  @observable accessor suggestionIndex = -1;
  @observable accessor suggestionAnswerVisible = false;
  /** Id of the venue or work order that the form is about. */
  @observable accessor subjectId = 0;
  /** Unsent forms about other venues or work orders, by their `subjectId`. */
  readonly #drafts = new Map<number, FeedbackForm>();

  constructor() {
    super(blankForm);
  }

  protected switchSubject(id = 0) {
    if (id === this.subjectId) return;
    this.#drafts.set(this.subjectId, this.data);
    this.reset();
    this.data = this.#drafts.get(id) ?? this.data;
    this.subjectId = id;
  }

  override resetUser() {
    super.resetUser();
    this.#drafts.clear();
  }

  get isStadium() {
    return this.data.type === 2;
  }

  /** The first field that still has to be filled in before the form can be sent, if any. */
  get missing(): { field: keyof FeedbackForm; message: string } | undefined {
    const { content, files } = this.data;
    return content.trim() || files.length
      ? undefined
      : { field: 'content', message: '请输入问题描述或上传图片' };
  }

  /**
   * Name of the action that sends the form. Contains `subjectId`, so that forms about other venues or work
   * orders can be sent at the same time.
   */
  get #submitAction() {
    return `submit ${this.subjectId}`;
  }

  get isSending() {
    return this.loading(this.#submitAction);
  }

  addFile(path: string) {
    this.data.files = [...this.data.files, path];
  }

  removeFile(index: number) {
    this.data.files = this.data.files.filter((_, fileIndex) => fileIndex !== index);
  }

  setRouteName(name: string) {
    this.route_name = name;
  }

  get showSuggestionMenu() {
    return this.suggestionVisible || this.suggestionAnswerVisible;
  }

  toggleSuggestion() {
    this.suggestionVisible = !this.suggestionVisible;
  }

  hideSuggestion() {
    this.suggestionVisible = false;
    this.suggestionAnswerVisible = false;
  }

  toggleSuggestionIndex(index: number) {
    this.suggestionIndex = index === this.suggestionIndex ? -1 : index;
  }

  toggleSuggestionAnswer() {
    this.suggestionAnswerVisible = !this.suggestionAnswerVisible;
  }

  /** Loads the categories. Resolves to false if that fails. */
  async fetchCategories() {
    try {
      this.categories = (await workOrderApi.getWorkOrderCategories()).data ?? [];
      return true;
    } catch {
      // Keep the categories that were loaded before.
      return false;
    }
  }

  /**
   * Sends the form. `format` converts the fields, and the comma-separated storage paths of the pictures, to
   * the parameters of `request`.
   */
  protected send<Params>(
    request: (fields: Params) => Promise<{ data: unknown }>,
    format: (fields: NewWorkOrder, attachment: string) => Params,
    { repeatGuard, reload }: Required<Pick<Change<unknown>, 'repeatGuard' | 'reload'>>,
  ) {
    const form = this.data;
    const { files, ...fields } = form;
    if (this.missing) return this.rejectWith(this.missing.message);
    return this.sendChange(this.#submitAction, {
      reload,
      repeatGuard: { ...repeatGuard, clearsForm: true },
      send: async () => (await request(format(fields, files.join(',')))).data,
      // Reset the form that was sent. `data` may already be the form about another venue or work order.
      onSuccess: () => Object.assign(form, blankForm),
      message: '正在提交中',
      successText: '感谢您的建议~',
    });
  }
}
