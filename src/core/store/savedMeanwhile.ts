import { sameValue } from '../utils/values';
import type { TeachOverview, TeachRecordDetail } from './teachRecords';

/** The fields of `now` that differ from `before`. */
const changes = <Row extends object>(before: Row, now: Row) =>
  Object.fromEntries(Object.entries(now).filter(([key, value]) => value !== before[key as keyof Row])) as Partial<Row>;

type Files = TeachRecordDetail[];

/** The loaded files without those removed meanwhile, and with those added. */
function filesOf(loaded: Files = [], before: Files = [], now: Files = []) {
  const [known, were, are] = [loaded, before, now].map((files) => new Set(files.map(({ detail_id }) => detail_id)));
  return [
    ...loaded.filter(({ detail_id }) => are!.has(detail_id) || !were!.has(detail_id)),
    ...now.filter(({ detail_id }) => !were!.has(detail_id) && !known!.has(detail_id)),
  ];
}

/**
 * A lesson from the server, with what was saved while it was loading: the response may be older. `before` and `now` are
 * the stored lesson at the beginning and at the end of that time.
 */
export function withSavedMeanwhile(loaded: TeachOverview, before: TeachOverview, now: TeachOverview): TeachOverview {
  const records = loaded.student_teach_records?.map((record) => {
    const [was, is] = [before, now].map(({ student_teach_records }) =>
      student_teach_records.find(({ teach_record_id }) => sameValue(teach_record_id, record.teach_record_id)),
    );
    if (!was || !is || was === is) return record;
    const attachments_khdp = filesOf(record.attachments_khdp, was.attachments_khdp, is.attachments_khdp);
    return { ...record, ...changes(was, is), attachments_khdp };
  });
  const schedule_info = { ...loaded.schedule_info, ...changes(before.schedule_info, now.schedule_info) };
  return { ...loaded, schedule_info, student_teach_records: records };
}
