import { Base } from 'kovan-state/Base';
import { inClub } from './context';

/** Base of the club store's controllers. */
export class ClubController extends Base {
  /**
   * Sends a change to the current club, one at a time, and tells when it fails. `done` runs under the same loading
   * toast.
   */
  protected send<Data, Done>(
    name: string,
    post: () => Promise<{ data: Data }>,
    done: (data: Data) => Done | Promise<Done>,
  ): Promise<Done> {
    return this.fetchWith(name, {
      message: '正在处理中',
      callback: async () => done((await inClub(post()).catch(this.rejectWith)).data),
    });
  }
}
