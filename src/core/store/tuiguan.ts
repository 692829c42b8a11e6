import type { Wire } from '../types';
import { emptyList, type StateList, withPage } from './lists';
import { slice } from './slice';

/** A leaflet template of headquarters, or a school's edited copy of one. */
export interface LeafletTemplate {
  TemplateID: string;
  /** Which page design the template uses. */
  TemplateKey: string;
  TemplateUrl?: string;
  CoverImagePath?: string;
  /** The edited copy's id. */
  CustomizedID?: string;
  ContentList?: Wire[];
  [further: string]: Wire;
}

/** A term in pickers and filters. */
export interface TermOption {
  value: string;
  label: string;
  /** In force today. */
  is_current?: boolean;
  orgOrder?: number;
}

interface TuiguanState {
  Tuiguan_templateList: StateList<LeafletTemplate>;
  /** The template that the next screen edits or shows. */
  ChooseTemp: Partial<LeafletTemplate>;
  TermList: TermOption[];
  CustomizedTemplateList?: LeafletTemplate[];
}

export const tuiguan = slice<TuiguanState>(
  { Tuiguan_templateList: emptyList(), ChooseTemp: {}, TermList: [] },
  {
    TEMPLATE_LIST: (state, { data }) => ({ ...state, Tuiguan_templateList: withPage(undefined, data) }),
    CHOOSE_TEMP: (state, { data }) => ({ ...state, ChooseTemp: data.data_list }),
    CustomizedTemplateList: (state, { data }) => ({ ...state, CustomizedTemplateList: data.data_list }),
    TERM_LIST: (state, { data }) => ({ ...state, TermList: data.data_list }),
  },
  'keep',
);
