import type { Change } from 'kovan-state/change';
import { FormBase } from 'kovan-state/FormBase';
import { observable, observableRef } from 'mobx';
import { type NewWorkOrder, type WorkOrder, workOrderApi } from './workOrderApi';

const blankForm = {
  /** 2: about the venue. */
  type: 1,
  stadium_id: 0,
  stadium_name: '',
  stadium_ground_id: 0,
  stadium_ground_name: '',
  content: '',
  attachment: '',
  /** Object paths of the pictures, in the order in which they were added. */
  files: [] as string[],
  category_id: 0,
};

export type FeedbackForm = typeof blankForm;

/** Base of the stores in which a work order or a reply to one is written. */
export class FeedbackBase extends FormBase<FeedbackForm, WorkOrder> {
  @observableRef accessor categories: { id: number; category_name: string }[] = [];
  /** The page of the feedback screens that shows. */
  @observable accessor route_name = 'Feedback';
  /** Kept for callers: whether a menu of suggestions is open, which one is chosen, and whether its answer shows. */
  @observable accessor suggestionVisible = false;
  @observable accessor suggestionIndex = -1;
  @observable accessor suggestionAnswerVisible = false;
  /** The id of the venue or work order that is written about. */
  @observable accessor subject = 0;
  /** What was written about others, and not sent. */
  readonly #unsent = new Map<number, FeedbackForm>();

  constructor() {
    super(blankForm);
  }

  protected writeAbout(subject = 0) {
    if (subject === this.subject) return;
    this.#unsent.set(this.subject, this.data);
    this.reset();
    this.data = this.#unsent.get(subject) ?? this.data;
    this.subject = subject;
  }

  override resetUser() {
    super.resetUser();
    this.#unsent.clear();
  }

  get isStadium() {
    return this.data.type === 2;
  }

  /** The first thing that keeps it from being sent. */
  get missing(): { field: keyof FeedbackForm; message: string } | undefined {
    const { content, files } = this.data;
    return content.trim() || files.length
      ? undefined
      : { field: 'content', message: '请输入问题描述或上传图片' };
  }

  /** Names the run that sends it: what is written about one holds up no other. */
  get #sending() {
    return `submit ${this.subject}`;
  }

  get isSending() {
    return this.loading(this.#sending);
  }

  addFile(path: string) {
    this.data.files = [...this.data.files, path];
  }

  removeFile(index: number) {
    this.data.files = this.data.files.filter((_, place) => place !== index);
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

  /** The chosen one again chooses none. */
  toggleSuggestionIndex(index: number) {
    this.suggestionIndex = index === this.suggestionIndex ? -1 : index;
  }

  toggleSuggestionAnswer() {
    this.suggestionAnswerVisible = !this.suggestionAnswerVisible;
  }

  /** Answers whether they came. */
  async fetchCategories() {
    try {
      this.categories = (await workOrderApi.getWorkOrderCategories()).data ?? [];
      return true;
    } catch {
      // The form shows the categories that it knows.
      return false;
    }
  }

  /** Sends what was written, in the fields that `format` makes of the form and its pictures. */
  protected send<Sent>(
    request: (fields: Sent) => Promise<{ data: unknown }>,
    format: (fields: NewWorkOrder, pictures: string) => Sent,
    { once, reload }: Required<Pick<Change<unknown>, 'once' | 'reload'>>,
  ) {
    const form = this.data;
    const { files, ...fields } = form;
    if (this.missing) return this.rejectWith(this.missing.message);
    return this.sendChange(this.#sending, {
      reload,
      once: { ...once, empties: true },
      send: async () => (await request(format(fields, files.join(',')))).data,
      // Another one may be being written by now.
      after: () => Object.assign(form, blankForm),
      message: '正在提交中',
      done: '感谢您的建议~',
    });
  }
}
