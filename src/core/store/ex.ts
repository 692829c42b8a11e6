import type { Wire } from '../types';
import type { Action } from './dispatch';
import { emptyList, type StateList, withPage } from './lists';
import { slice } from './slice';

/** An application for a leave, a loan or something else, as the server sends it. */
export interface Application {
  ApplyID: string;
  ApplyNo?: string;
  /** 1 leave, 2 loan, 3 other. */
  ApplyType: number;
  /** 1 under way, 2 agreed, 3 refused. */
  ApplyStatus: number;
  CreatedDate?: string;
  ApplyUser?: { uid: string; realname: string; icon?: string };
  ExamineUser?: { realname: string };
  Leave?: Wire;
  Loan?: Wire;
  Other?: Wire;
  Files?: { FilePath: string; OldFilePath: string }[];
  /** Who has handled it, and what they decided. */
  TransferList?: TransferEntry[];
  [further: string]: Wire;
}

export interface TransferEntry {
  TransferID: string;
  ApplyID: string;
  /** 1 filed, 2 waiting for this person, 3 passed on, 4 returned, 5 agreed, 6 refused. */
  Status: number;
  OperationUserID: string;
  OperationUserRealName?: string;
  OperationUserIcon?: string;
  OperationInfo?: string;
  OperationDate?: string;
  TFiles?: { FilePath: string; OldFilePath: string }[];
}

interface ExState {
  ex_Myapplylist: StateList<Application>;
  ex_Myexamineapplylist_Wait: StateList<Application>;
  ex_Myexamineapplylist_Has: StateList<Application>;
  /** The first pages of the flows that the user started, and of those that wait for the user. */
  flow_list: Wire[];
  ex_list: Wire[];
}

const initial: ExState = {
  ex_Myapplylist: emptyList(),
  ex_Myexamineapplylist_Wait: emptyList(),
  ex_Myexamineapplylist_Has: emptyList(),
  flow_list: [],
  ex_list: [],
};

const pageLoaded =
  (name: 'ex_Myapplylist' | 'ex_Myexamineapplylist_Wait' | 'ex_Myexamineapplylist_Has') =>
  (state: ExState, { data, reset }: Action): ExState => ({
    ...state,
    [name]: reset ? { ...state[name], ...data } : withPage(state[name], data, { version: state[name].data_version }),
  });

export const ex = slice<ExState>(initial, {
  EX_MYAPPLYLIST: pageLoaded('ex_Myapplylist'),
  EX_MYEXAMINEAPPLYLIST_WAIT: pageLoaded('ex_Myexamineapplylist_Wait'),
  EX_MYEXAMINEAPPLYLIST_HAS: pageLoaded('ex_Myexamineapplylist_Has'),
  FLOW_LIST: (state, { data }) => ({ ...state, flow_list: data }),
  EX_LIST: (state, { data }) => ({ ...state, ex_list: data }),
  ORGANISATION_SWITCHED: () => initial,
});
