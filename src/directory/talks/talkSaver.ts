import { call } from '@/core/operation';
import { recordSaver, versionOf } from '@/core/recordSaver';
import { today } from '@/core/utils/dates';
import { saveTalk, talkList } from './operations';
import { mayEdit, type Talk } from './talk';

type TalkBody = Partial<Talk>;

const versionOfTalk = ({ CommunicationTarget, OrganizationName, OrganizationPrincipal, CommonRecord }: TalkBody) =>
  versionOf([CommunicationTarget, OrganizationName, OrganizationPrincipal, CommonRecord]);

/** Saves one talk, which is a new one if it has no id. The response to the first save doesn't contain the id. */
export function talkSaver(talkId?: string) {
  const saver = recordSaver<TalkBody>({
    stored: talkId ? { id: talkId, version: '' } : undefined,
    save: (talk, CommonID) => call(saveTalk({ ...talk, CommonID })),
    versionOf: versionOfTalk,
    list: async (talk) => {
      const day = talk?.CommonDate;
      const { ok, rows } = await call(talkList({ pageIndex: 1, pageSize: 100, StartDate: day, EndDate: day }));
      return {
        ok,
        records: rows.filter(mayEdit).map((row: Talk) => ({ id: row.CommonID, version: versionOfTalk(row) })),
      };
    },
  });
  /** The day whose talks are known. That of the form is read at once, since a save can't wait when the app is left. */
  let day = today();
  if (!talkId) void saver.look({ CommonDate: day });
  return async (talk: TalkBody) => {
    if (!talkId && talk.CommonDate && talk.CommonDate !== day) {
      day = talk.CommonDate;
      await saver.look(talk);
    }
    return saver.save(talk);
  };
}
