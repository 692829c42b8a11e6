import type { Wire } from '../types';
import { sameValue } from '../utils/values';
import { slice } from './slice';

interface ColumnPage {
  CourseSpecialty?: string;
  ColumnID?: string | number;
  data_list: Wire[];
}

interface TsState {
  /** The first page of each column of a course, as last loaded. */
  ts_information_list_by_course: ColumnPage[];
}

export const ts = slice<TsState>(
  { ts_information_list_by_course: [] },
  {
    TS_INFORMATION_LIST: (state, { data }) => {
      const { CourseSpecialty, ColumnID } = data.options;
      const page: ColumnPage = { CourseSpecialty, ColumnID, data_list: data.data_list ?? [] };
      const isSame = (held: ColumnPage) =>
        sameValue(held.CourseSpecialty, CourseSpecialty) && sameValue(held.ColumnID, ColumnID);
      const pages = state.ts_information_list_by_course;
      return {
        ts_information_list_by_course: pages.some(isSame)
          ? pages.map((held) => (isSame(held) ? page : held))
          : [...pages, page],
      };
    },
  },
  'keep',
);
