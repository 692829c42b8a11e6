import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { FactLine, onCallMe, renderWaterMark } from '@/common/controls';
import { RecordSearch, type SearchKind } from '@/common/record';
import { QKColors, radius, space, tone } from '@/common/theme';
import { type Organization, organizationListQuery, type Principal } from '@/core/actions/organisation';
import type { RootState } from '@/core/store';
import { PhoneLink } from '../PhoneLink';
import { AddressBook, type SearchFormProps } from './AddressBook';
import { courseBadges } from './courseBadges';

interface SchoolRow {
  org?: Organization;
  masterList?: (Principal & { FranceAddress?: string })[];
  auth_courses?: { course?: { courseName?: string } }[];
}

const criteria: SearchKind = {
  fields: [
    { name: 'RegionPath', label: '省市', max: 20 },
    { name: 'OrganizationName', label: '盟校名称', max: 20 },
    { name: 'OrgAdminRealName', label: '校长姓名', max: 20 },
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
const SearchForm = (props: SearchFormProps) => <RecordSearch {...props} of={criteria} lists={{}} />;

const LEVELS = ['一级', '二级', '三级', '四级', '五级'];
/** By a badge's place on the card, twice through; further ones have no colour. */
const colours = (['success', 'danger', 'info', 'brand', 'warning'] as const).map((name) => ({
  color: tone[name],
  backgroundColor: tone[`${name}Soft`],
}));
const badgeLooks = [...colours, ...colours];

function SchoolCard({ org, masterList = [], auth_courses = [] }: SchoolRow) {
  // Whoever passes a picture of the card on passes on their own name.
  const reader = useSelector((state: RootState) => state.user.userInfo?.name);
  const badges = courseBadges(auth_courses.map(({ course }) => course?.courseName));
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <Text style={styles.name} numberOfLines={2}>
          {org?.OrganizationName}
        </Text>
        <Text style={styles.level}>{LEVELS[Number(org?.Level) - 1]}</Text>
      </View>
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
          {badges.map((badge, at) => (
            <Text key={badge} style={[styles.badge, badgeLooks[at]]}>
              {badge}
            </Text>
          ))}
        </View>
      )}
      {renderWaterMark(reader ?? '', 1)}
    </View>
  );
}

/** The member schools with their principals and courses. */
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
  card: {
    gap: space.m,
    marginVertical: 6,
    padding: space.l,
    borderRadius: radius.m,
    backgroundColor: QKColors.whiteBackground,
  },
  head: { flexDirection: 'row', gap: space.m },
  name: { flex: 1, fontSize: 16, lineHeight: 22, fontWeight: '600', color: QKColors.default_color },
  level: { fontSize: 14, lineHeight: 22, color: tone.brand },
  principal: {
    gap: 2,
    paddingTop: space.m,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: QKColors.splitlineColor,
  },
  badges: { flexDirection: 'row', flexWrap: 'wrap', gap: space.s },
  badge: {
    width: 35,
    overflow: 'hidden',
    borderRadius: radius.s,
    fontSize: 15,
    lineHeight: 35,
    textAlign: 'center',
    color: QKColors.default_color,
  },
});
