import { call } from '@/core/operation';
import { recordSaver } from '@/core/recordSaver';
import { saveTalk, talkList } from './operations';
import type { Talk } from './talk';

type TalkBody = Partial<Talk>;

const texts = ['CommunicationTarget', 'OrganizationPrincipal', 'CommonRecord'] as const;

/** Saves one talk, which is a new one if it has no id. The response to the first save doesn't contain the id. */
export const talkSaver = (talkId?: string) =>
  recordSaver<TalkBody>({
    id: talkId,
    save: (talk, CommonID) => call(saveTalk({ ...talk, CommonID })),
    find: async (created) => {
      const { CommonDate: day, CommunicationTarget } = created;
      const search = { pageIndex: 1, pageSize: 100, CommunicationTarget, StartDate: day, EndDate: day };
      const reply = await call(talkList(search));
      const talk = reply.rows.find((row: Talk) => texts.every((name) => (row[name] ?? '') === (created[name] ?? '')));
      return { ...reply, id: talk?.CommonID };
    },
  });
