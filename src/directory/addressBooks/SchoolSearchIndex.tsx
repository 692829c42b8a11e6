/*
 * Turns the generic address book into a search for schools. AddressBook calls the school query
 * page by page, merges what SearchForm returns into the current search, and hands each row to
 * SchoolCard. The card lists the principals first, then the course badges, and draws the watermark
 * last. The form's starting values and the list's first query both carry Status 1, while clearing
 * a search switches to a different query with Status -1.
 */
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { Card, FactLine, onCallMe, renderWaterMark, StatusTag } from '@/common/controls';
import { RecordSearch, type SearchKind } from '@/common/record';
import { QKColors, space } from '@/common/theme';
import { type Organization, organizationListQuery, type Principal } from '@/core/actions/organisation';
import type { RootState } from '@/core/store';
import { PhoneLink } from '../PhoneLink';
import { AddressBook, type SearchFormProps } from './AddressBook';
import { courseBadges } from './courseBadges';

/**
 * Every part of a row is optional, so the card falls back to an empty title and empty lists
 * instead of failing on a sparse row.
 */
interface SchoolRow {
  org?: Organization;
  masterList?: (Principal & { FranceAddress?: string })[];
  auth_courses?: { course?: { courseName?: string } }[];
}

/**
 * These names become keys of the query, since AddressBook spreads the criteria over the running
 * search.
 */
const criteria: SearchKind = {
  fields: [
    { name: 'RegionPath', label: '省市', max: 20 },
    { name: 'OrganizationName', label: '盟校名称', max: 20 },
    { name: 'OrgAdminRealName', label: '校长姓名', max: 20, isPerson: true },
  ],
  start: {
    RegionPath: '',
    OrganizationName: '',
    OrgAdminRealName: '',
    JoinDateBegin: '',
    JoinDateEnd: '',
    JoinEndDateBegin: '',
    JoinEndDateEnd: '',
    Status: 1,
  },
};
/**
 * Defined outside the list component, so its identity stays the same between renders and an open
 * form is not remounted. No field here is a pick list, hence the empty lists.
 */
const SearchForm = (props: SearchFormProps) => <RecordSearch {...props} of={criteria} lists={{}} />;

const LEVELS = ['一级', '二级', '三级', '四级', '五级'];

function SchoolCard({ org, masterList = [], auth_courses = [] }: SchoolRow) {
  // The user's own name is printed on the card as a watermark, in case they pass on a screenshot.
  const reader = useSelector((state: RootState) => state.user.userInfo?.name);
  // Level counts from 1: a Level of 2 reads index 1, 二级. A missing Level gives NaN, and 0 or 6
  // falls outside the array; the result is then undefined and no tag appears.
  const level = LEVELS[Number(org?.Level) - 1];
  // Courses without a name are skipped. Duplicates are already removed, which lets each badge
  // serve as its own React key.
  const badges = courseBadges(auth_courses.map(({ course }) => course?.courseName));
  return (
    <Card inList title={org?.OrganizationName ?? ''} right={!!level && <StatusTag text={level} look="brand" />}>
      {masterList.length === 0 && <FactLine label="无校长信息" />}
      {masterList.map(({ realName, telphone, email, FranceAddress }) => (
        <View key={`${realName} ${telphone}`} style={styles.principal}>
          <FactLine label="校长：" value={realName} />
          <FactLine
            label="电话："
            value={telphone && <PhoneLink number={telphone} onPress={() => onCallMe(`tel:${telphone}`)} />}
          />
          <FactLine label="邮箱：" value={email} />
          <FactLine label="通讯地址：" value={FranceAddress} />
        </View>
      ))}
      {badges.length > 0 && (
        <View style={styles.badges}>
          {badges.map((badge) => (
            <StatusTag key={badge} text={badge} />
          ))}
        </View>
      )}
      {renderWaterMark(reader ?? '', 1)}
    </Card>
  );
}

/** The member schools, with their principals and courses. */
export const SchoolSearchIndex = () => (
  <AddressBook<SchoolRow>
    load={organizationListQuery}
    first={{ pageSize: 15, Status: 1 }}
    cleared={{ pageSize: 15, UserType: 3, Status: -1 }}
    searchForm={SearchForm}
  >
    {(row) => <SchoolCard {...row} />}
  </AddressBook>
);

const styles = StyleSheet.create({
  principal: {
    gap: 2,
    paddingTop: space.m,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: QKColors.splitlineColor,
  },
  badges: { flexDirection: 'row', flexWrap: 'wrap', gap: space.s },
});
