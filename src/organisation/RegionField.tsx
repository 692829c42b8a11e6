import { toastShort } from '@/common/dialog';
import { FieldFrame, pickFromWheel, useDistricts, ValueLine, whyEmpty, withHeld } from '@/common/form';
import type { FormState } from '@/common/record';
import type { DistrictNode } from '@/core/store/dic';
import { split } from '@/core/utils/values';

/** Converts the names along a path in the tree to their values. What the tree lacks of the path stays as it is. */
const valuesOf = (tree: DistrictNode[], names: string[]): string[] => {
  const node = tree.find(({ label }) => label === names[0]);
  if (node) return [node.value, ...valuesOf(node.children ?? [], names.slice(1))];
  return names.length ? [names.join(',')] : [];
};

/** Selects province, city and district in the chosen country. The tree is in the store. */
export function RegionField({ values, set, lists }: FormState<{ Country: string; RegionPath: string }>) {
  const country = String(lists.Countrys.find(({ label }) => label === values.Country)?.value ?? '');
  const tree = useDistricts(country);

  const names = split(values.RegionPath);
  const title = '省市';
  const choose = async () => {
    if (!values.Country) return toastShort('请选择国家');
    if (!tree.length) return toastShort(whyEmpty(country ? tree : lists.Countrys));
    const value = valuesOf(tree, names);
    const chosen = await pickFromWheel({ title, data: withHeld(tree, value, value.at(-1)), cols: 3, value });
    if (chosen) set({ RegionPath: chosen.map(({ label }) => label).join(',') });
  };
  return (
    <FieldFrame title={title}>
      <ValueLine name={title} text={names.join(' ') || '请选择省市'} isPlaceholder={!names.length} onPress={choose} />
    </FieldFrame>
  );
}
