import { Status } from 'kovan-component/Status';
import { timeIn } from 'kovan-util/date';
import { PersonRecordRow, type PersonRecordRowProps } from '../PersonRecordRow';
import { jobs, type ManageRecord } from './workRecords';

/** Somebody whom the gate hasn't seen has no time of coming. */
export const visitTime = (time?: string, form = 'YYYY-MM-DD HH:mm') => timeIn(form, time) || '-';

export const personOf = ({ member_name, avatar, mobile, member_mobile }: ManageRecord) => ({
  name: member_name,
  avatar,
  mobile: mobile || member_mobile,
});

/** Who was there, for what, and from when to when. */
export function WorkRecordRow({ record, ...row }: { record: ManageRecord } & Partial<PersonRecordRowProps>) {
  const job = jobs[record.job_type];
  return (
    <PersonRecordRow
      {...personOf(record)}
      badge={job && <Status kind="past">{job}</Status>}
      time={`入馆：${visitTime(record.manage_time)}`}
      secondTime={`离馆：${visitTime(record.end_time)}`}
      {...row}
    />
  );
}
