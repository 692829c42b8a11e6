/*
 * Builds the drawer that narrows down the sales figures. The parent names the sections to show, in
 * order, and owns the filter; each edit goes up at once as a whole new filter, and the OK button
 * only asks for the search. The options of the choice sections come from one request made on
 * mounting.
 */
import { type FilterSection, FilterSections, SideDrawer } from '@/common/filter';
import { awaitedList } from '@/common/form';
import { useLoaded } from '@/common/hooks';
import { callConfirmed } from '@/core/operation';
import type { Wire } from '@/core/types';
import { dictionaryData, type SalesFilter } from './operations';

/**
 * The keys of the lists in the reply. A list that is absent there counts as empty.
 */
type OptionList = 'area' | 'itemType' | 'courseInfo' | 'compInfo';

/**
 * Heads each choice, so that even an empty list offers one option.
 */
const ALL = { value: 0, label: '全部' };

type Field = keyof SalesFilter;
type Section = FilterSection<SalesFilter>;

/**
 * The pair names the keys to read from an entry: with ['areaId', 'areaName'], { areaId: 3,
 * areaName: 'A' } becomes { value: 3, label: 'A' }.
 */
function choice(field: Field, title: string, source: Wire[], [value, label]: string[], perRow: 1 | 2 = 2): Section {
  const options = [ALL, ...source.map((entry) => ({ value: entry[value], label: entry[label] }))];
  return { kind: 'choice', field, title, options, source, perRow };
}

/**
 * The default hint follows the title: '商品名称' gives '请输入商品名称'.
 */
const text = (field: Field, title: string, hint = `请输入${title}`): Section => ({
  kind: 'text',
  field,
  title,
  hint,
  maxLength: 100,
});

/**
 * The field names reach the server as they are spelt here, 'proviceName' included, so they can't
 * be changed on this side alone.
 */
const sectionsWith = (listOf: (name: OptionList) => Wire[]) => ({
  AreaID: choice('areaId', '所属片区', listOf('area'), ['areaId', 'areaName']),
  ItemType: choice('itemTypeId', '商品类型', listOf('itemType'), ['itemTypeId', 'itemTypeName']),
  CourseID: choice('courseId', '课程', listOf('courseInfo'), ['courseid', 'courseName']),
  CompanyID: choice('compId', '销售公司', listOf('compInfo'), ['compId', 'comp_Name'], 1),
  SchoolName: text('leagueName', '所属盟校', '请输入盟校名称'),
  SchoolID: text('leagueId', '盟校ID'),
  MasterName: { ...text('presidentName', '校长姓名'), isPerson: true },
  MasterPhone: { ...text('presidentPhone', '校长手机号'), isPerson: true },
  ProductName: text('itemName', '商品名称'),
  ProvinceName: text('proviceName', '所在省份', '请输入省份'),
});

/** Enables one section of the drawer. */
export type SalesSwitch = keyof ReturnType<typeof sectionsWith>;

interface Props {
  /**
   * Use this to hide the drawer rather than unmounting it, which would load the options again.
   */
  open: boolean;
  switches: SalesSwitch[];
  filter: SalesFilter;
  /** Every change applies to the next search, even without "确定". */
  onChange: (filter: SalesFilter) => void;
  onDoFilter: () => void;
  onClose: () => void;
}

/** The options are loaded once, with the screen, so that they are available when the drawer opens. */
export function SalesFilterDrawer({ open, switches, filter, onChange, onDoFilter, onClose }: Props) {
  const { reply, failed, reload } = useLoaded(() => callConfirmed(dictionaryData()));
  // Has to follow the hook above: hooks must run on every render, and the options load while the
  // drawer is closed.
  if (!open) return null;
  // False once there is a reply. Until then all choice sections share this list, which gets
  // `reload` only after a failure.
  const awaited = !reply && awaitedList<Wire>(failed ? reload : undefined);
  const sections = sectionsWith((name) => awaited || (reply?.data?.data_list?.[name] ?? []));
  return (
    <SideDrawer gap={100} onClose={onClose} onReset={() => onChange({})} onOk={onDoFilter}>
      <FilterSections
        sections={switches.map((name) => sections[name])}
        values={filter}
        onChange={(changes) => onChange({ ...filter, ...changes })}
      />
    </SideDrawer>
  );
}
