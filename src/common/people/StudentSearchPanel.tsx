import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Avatar, Page, QKButton, RenderCopyTelButton, Tap, TapTitle } from '@/common/controls';
import { SecondTapGuard } from '@/common/dialog';
import { FieldGroup, FormField, FormScroll } from '@/common/form';
import { BarButton, ScreenBar } from '@/common/header';
import { PagedListView, SearchResultBar, usePagedList } from '@/common/list';
import { QKColors, space, tone } from '@/common/theme';
import { studentListQuery } from '@/core/actions/people';
import { QKI18n } from '@/core/text';
import type { Wire } from '@/core/types';

/** An entry of the student list. */
export interface StudentItem {
  user: {
    id: string;
    realname: string;
    realName?: string;
    icon?: string;
    mobile?: string;
    gender?: number;
    birthday?: string;
  };
  student: { StudentID: string; ContactAddress?: string; Remark?: string; [more: string]: Wire };
  /** The name of the grade. */
  Grade?: string;
  [more: string]: Wire;
}

interface Props {
  /** Called with the chosen student. The parent must then remove the panel. */
  callback: (student: StudentItem) => void;
  /** Called for "取消". */
  viewCallback: () => void;
}

const PAGE_SIZE = 10;

/** Finds a registered student by name and phone number. Rendered instead of the parent's own content. */
export function StudentSearchPanel({ callback, viewCallback }: Props) {
  const [RealName, setRealName] = useState('');
  const [ContactTelephone, setContactTelephone] = useState('');
  const [searching, setSearching] = useState(false);
  const students = usePagedList<StudentItem>({
    load: (pageIndex) => studentListQuery({ pageIndex, pageSize: PAGE_SIZE, RealName, ContactTelephone }),
    pageSize: PAGE_SIZE,
    keyOf: ({ user }) => user.id,
    enabled: searching,
  });
  const startOver = () => {
    setRealName('');
    setContactTelephone('');
    setSearching(false);
  };
  const search = () => setSearching(true);

  return (
    <Page>
      <ScreenBar title="学生搜索" left={<BarButton title={QKI18n.get('Cancel')} onPress={viewCallback} />} />
      {searching ? (
        <>
          <SearchResultBar of={students} clearTitle="重新搜索" onClear={startOver} />
          <PagedListView list={students} wideRows pager={(students.total ?? 0) > PAGE_SIZE}>
            {(student) => (
              <StudentRow
                name={student.user.realname}
                picture={student.user.icon}
                mobile={student.user.mobile}
                grade={student.Grade}
                onPress={() => callback(student)}
              />
            )}
          </PagedListView>
        </>
      ) : (
        <FormScroll contentContainerStyle={styles.content}>
          <FieldGroup>
            <FormField
              textTitle="姓名"
              isPerson
              placeholderText="请输入姓名"
              maxLength={20}
              value={RealName}
              onChangeText={setRealName}
              onSearch={search}
            />
            <FormField
              textTitle="联系电话"
              placeholderText="请输入联系电话"
              keyboardType="phone-pad"
              maxLength={20}
              value={ContactTelephone}
              onChangeText={setContactTelephone}
              onSearch={search}
            />
          </FieldGroup>
          <QKButton caption="搜索" onPress={search} />
        </FormScroll>
      )}
      <SecondTapGuard key={String(searching)} />
    </Page>
  );
}

interface RowProps {
  name?: string;
  picture?: string;
  grade?: string;
  mobile?: string;
  onPress: () => void;
}

/** A student in a list. The phone number can be called or copied. */
export const StudentRow = ({ name, picture, grade, mobile, onPress }: RowProps) => {
  return (
    <Tap row holdsButtons={!!mobile} style={styles.row} onPress={onPress}>
      <Avatar name={name} picture={picture} size={44} color={tone.person} />
      <View style={styles.words}>
        {/* Its number tells a student from a namesake. */}
        <TapTitle isButton={!!mobile} aria-label={`${name} ${grade ?? ''} ${mobile}`} style={styles.line}>
          <Text style={styles.name} numberOfLines={2}>
            {name}
          </Text>
          <Text style={styles.grade}>{grade}</Text>
        </TapTitle>
        <Text style={styles.phone}>
          {`手机号：`}
          {!!mobile && (
            <Text role="link" style={styles.number} onPress={() => RenderCopyTelButton(mobile)}>
              {mobile}
            </Text>
          )}
        </Text>
      </View>
    </Tap>
  );
};

const styles = StyleSheet.create({
  content: { padding: space.m, gap: space.l },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    paddingHorizontal: space.l,
    paddingVertical: space.m,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: QKColors.splitlineColor,
    backgroundColor: QKColors.whiteBackground,
  },
  words: { flex: 1, gap: space.xs },
  line: { flexDirection: 'row', alignItems: 'flex-start', gap: space.s },
  name: { flex: 1, fontSize: 16, lineHeight: 22, color: QKColors.default_color },
  grade: { fontSize: 13, lineHeight: 22, color: tone.placeholder },
  phone: { fontSize: 14, lineHeight: 20, color: tone.placeholder },
  number: { color: tone.link },
});
