import { Status } from 'kovan-component/Status';
import { formatTime } from 'kovan-util/date';
import { PersonRecordRow, type PersonRecordRowProps } from '../PersonRecordRow';
import { jobNames, type ManageRecord } from './workRecords';

/**
 * Formats the time of a visit. Returns `-` if there is none, for example because the door didn't record the
 * person's entry.
 */
export const visitTime = (time?: string, form = 'YYYY-MM-DD HH:mm') => formatTime(form, time) || '-';

export const personOf = ({ member_name, avatar, mobile, member_mobile }: ManageRecord) => ({
  name: member_name,
  avatar,
  mobile: mobile || member_mobile,
});

/** A row with the person, the type of work, and the times of arrival and departure. */
export function WorkRecordRow({ record, ...row }: { record: ManageRecord } & Partial<PersonRecordRowProps>) {
  const job = jobNames[record.job_type];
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
