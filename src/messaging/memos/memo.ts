export interface Memo {
  UserMemoID: string;
  /** HTML. */
  MemoContent?: string;
  MemoType?: number;
  MemoTypeName?: string;
  CreatedDate?: string;
  RealName?: string;
  isShare?: boolean | number;
  /** 1: the user wrote it. */
  isCreater?: number;
  ShareUsers?: { id: string; realName: string }[];
}

export const categories = ['随手记', '会议记录', '重要信息', '灵感思考', '备忘', '其它'].map((label, index) => ({
  label,
  value: index + 1,
}));
