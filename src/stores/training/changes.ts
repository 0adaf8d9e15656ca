import { rootStore } from 'kovan-state/rootStore';
import { inScope } from 'kovan-state/scope';
import { type ApiEnvelope, isRefusal, refused } from 'kovan-util/apiResult';
import { eventBus } from 'kovan-util/eventBus';

/** What the lists of the training screens hear when one of theirs was added, changed or deleted. */
export const trainingEvents = {
  institutions: 'onInstitutionsChanged',
  students: 'onStudentsChanged',
  members: 'onGroupMembersChanged',
  courses: 'onCoursesChanged',
};

type Kind = keyof typeof trainingEvents;

function tellChange(kind: Kind) {
  eventBus.emit(trainingEvents[kind]);
  // The management tab counts these.
  if (kind === 'institutions' || kind === 'students') rootStore.homeStadiumManager.getStadiumManagerData();
}

/** For a request that has done nothing unless its reply has data. */
export async function filled<Data>(reply: Promise<ApiEnvelope<Data>>) {
  const { data, message, code } = await reply;
  if (!data) throw refused({ code, data, message: message || '操作失败，请稍后再试' });
  return { data };
}

interface Texts {
  doing?: string;
  done?: string;
}

/** Sends one change at a time and tells how it went; after a failure it rejects. */
export async function sendChange(kind: Kind, { doing, done }: Texts, send: () => Promise<unknown>) {
  const { alert } = rootStore;
  const callback = () => inScope(send());
  await alert.fetchWith(`training.${kind}`, { message: doing, callback }).catch((cause) => {
    // What has had no answer may have been done.
    if (!isRefusal(cause)) tellChange(kind);
    return alert.rejectWith(cause);
  });
  tellChange(kind);
  if (done) alert.toastSuccess(done);
}
