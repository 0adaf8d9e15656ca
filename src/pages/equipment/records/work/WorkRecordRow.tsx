import { Status } from 'kovan-component/Status';
import { dayjs } from 'kovan-util/clock';
import { isZero } from 'kovan-util/date';
import { PersonRow, type PersonRowProps } from '../PersonRow';
import { jobs, type ManageRecord } from './workRecords';

const minuteText = (time?: string) => (isZero(time) ? '-' : dayjs(time).format('YYYY-MM-DD HH:mm'));

export const personOf = ({ member_name, avatar, mobile, member_mobile }: ManageRecord) => ({
  name: member_name,
  avatar,
  mobile: mobile || member_mobile,
});

/** Who was there, for what, and from when to when. */
export function WorkRecordRow({ record, ...row }: { record: ManageRecord } & Partial<PersonRowProps>) {
  const job = jobs[record.job_type];
  return (
    <PersonRow
      {...personOf(record)}
      badge={job && <Status kind="past">{job}</Status>}
      time={`入馆：${minuteText(record.manage_time)}`}
      secondTime={`离馆：${minuteText(record.end_time)}`}
      {...row}
    />
  );
}
