/*
 * Takes a student number, name and phone number and passes them to a results screen, which does
 * the actual searching. Two screens share the form and differ in the route they open. The one for
 * changes also sends the grade entries along, while the one for withdrawal leaves those to the
 * results screen.
 */
import { useState } from 'react';
import { Page, QKButton } from '@/common/controls';
import { FieldGroup, FormField } from '@/common/form';
import type { ScreenProps } from '@/common/navigation';
import { QKI18n } from '@/core/text';
import { useEntries } from '../studentData';
import type { StudentSearch } from './entry';

/**
 * Each pair holds a key of StudentSearch and its title, which also builds the placeholder: 学号
 * gives 请输入学号. The const assertion keeps the keys as literal types, so they can index the search.
 */
const fields = [
  ['studentno', '学号'],
  ['realname', '姓名'],
  ['mobilePhone', '联系电话'],
] as const;

function SearchForm({ onSearch }: { onSearch: (search: StudentSearch) => void }) {
  // Empty strings keep the inputs controlled from the first render. No field is required, so a
  // search can be sent with all three empty.
  const [search, setSearch] = useState<StudentSearch>({ studentno: '', realname: '', mobilePhone: '' });
  return (
    <Page scroll>
      <FieldGroup>
        {fields.map(([name, title]) => (
          <FormField
            key={name}
            textTitle={QKI18n.get(title)}
            placeholderText={QKI18n.get(`请输入${title}`)}
            keyboardType={name === 'mobilePhone' ? 'phone-pad' : 'default'}
            isPerson={name === 'realname'}
            maxLength={20}
            onSearch={() => onSearch(search)}
            value={search[name]}
            onChangeText={(text) => setSearch((old) => ({ ...old, [name]: text }))}
          />
        ))}
      </FieldGroup>
      <QKButton caption="搜索" onPress={() => onSearch(search)} />
    </Page>
  );
}

/** Searches for a student who changes class or campus, leaves a class or takes a break. */
export function StudentChanges({ navigation }: ScreenProps<'student_changes'>) {
  const Grade = useEntries('Grade');
  return <SearchForm onSearch={(search) => navigation.navigate('changes_searchResult', { ...search, Grade })} />;
}

/** Searches for a student who leaves the school. */
export const StudentDropout = ({ navigation }: ScreenProps<'student_dropoutschool'>) => (
  <SearchForm onSearch={(search) => navigation.navigate('dropout_searchResult', search)} />
);
