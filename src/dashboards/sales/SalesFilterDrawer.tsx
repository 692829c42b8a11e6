import { type FilterSection, FilterSections, SideDrawer } from '@/common/filter';
import { useLoaded } from '@/common/hooks';
import type { Wire } from '@/core/types';
import { callReport, dictionaryData, type SalesFilter } from './operations';

type SalesSearchOptions = Partial<Record<'area' | 'itemType' | 'courseInfo' | 'compInfo', Wire[]>>;

const ALL = { value: 0, label: '全部' };

function sectionOf(field: keyof SalesFilter, lists: SalesSearchOptions): FilterSection<SalesFilter> {
  const choice = (title: string, list: Wire[] = [], value: string, label: string, perRow: 1 | 2 = 2) => {
    const options = [ALL, ...list.map((entry) => ({ value: entry[value], label: entry[label] }))];
    return { kind: 'choice', field, title, options, perRow } as const;
  };
  const text = (title: string, hint = `请输入${title}`) =>
    ({ kind: 'text', field, title, hint, maxLength: 100 }) as const;
  return {
    areaId: choice('所属片区', lists.area, 'areaId', 'areaName'),
    itemTypeId: choice('商品类型', lists.itemType, 'itemTypeId', 'itemTypeName'),
    courseId: choice('课程', lists.courseInfo, 'courseid', 'courseName'),
    compId: choice('销售公司', lists.compInfo, 'compId', 'comp_Name', 1),
    leagueName: text('所属盟校', '请输入盟校名称'),
    leagueId: text('盟校ID'),
    presidentName: text('校长姓名'),
    presidentPhone: text('校长手机号'),
    itemName: text('商品名称'),
    proviceName: text('所在省份', '请输入省份'),
  }[field];
}

interface Props {
  open: boolean;
  fields: (keyof SalesFilter)[];
  filter: SalesFilter;
  /** Every change counts at the screen's next search, also without "确定". */
  onChange: (filter: SalesFilter) => void;
  onDoFilter: () => void;
  onClose: () => void;
}

/** Asks for its options once, with the screen, so that they are there when it opens. */
export function SalesFilterDrawer({ open, fields, filter, onChange, onDoFilter, onClose }: Props) {
  const dictionary = useLoaded(() => callReport(dictionaryData())).reply?.data?.data_list ?? {};
  if (!open) return null;
  return (
    <SideDrawer gap={100} onClose={onClose} onReset={() => onChange({})} onOk={onDoFilter}>
      <FilterSections
        sections={fields.map((field) => sectionOf(field, dictionary))}
        values={filter}
        onChange={(changes) => onChange({ ...filter, ...changes })}
      />
    </SideDrawer>
  );
}
