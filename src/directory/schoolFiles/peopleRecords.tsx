/*
 * Sets up two RecordScreens about people: the talks with a school and the contacts there. Both
 * give their operations, scope, id and fields, and draw each row with PersonCard. Talks also
 * convert dates and attachments between row and form, and add to the body whom the talk was with.
 * Contacts have neither dates nor attachments and need no such step.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Avatar, Card, FactLine } from '@/common/controls';
import type { StoredAttachment } from '@/common/media';
import type { ScreenProps } from '@/common/navigation';
import { QKColors, space, tone } from '@/common/theme';
import { showDate } from '@/core/utils/dates';
import { deleteTalk, saveTalk, talkList } from '../talks/operations';
import { contacts } from './operations';
import { RecordScreen } from './RecordScreen';
import { attachmentBody, attachmentFields, attachmentValues, required } from './recordFields';

/**
 * A talk as the server lists it. `CommonID` decides between an edit and a new talk, so it is the
 * `idKey` of the screen.
 */
interface CommunRecord {
  CommonID: string;
  CommonDate?: string;
  CommonRecord?: string;
  /** The person who created the record, with department and picture. */
  Creater?: string;
  DepartMent?: string;
  Icon?: string;
  CommAttachment?: StoredAttachment[];
  /** The person the talk was with. */
  CommunicationTarget?: string;
  /**
   * A new talk takes these two from the route's `masterName` and `masterPhone`. An edit sends the
   * stored values again; the route's values step in only for null or undefined, so a stored empty
   * text stays empty.
   */
  OrganizationPrincipal?: string;
  Telephone?: string;
}

const talkFields = [
  required('CommonDate', 'date', '沟通时间'),
  required('CommonRecord', 'textarea', '沟通记录'),
  ...attachmentFields,
];

/** Headquarters' records of talks with one member school. */
export const CommunicationRecords = ({ params }: ScreenProps<'CommunicationRecords'>) => (
  <RecordScreen<CommunRecord>
    of={{
      operations: { list: talkList, save: saveTalk, remove: deleteTalk },
      scope: { OrganizationID: params.orgId },
      idKey: 'CommonID',
      fields: talkFields,
      // The converted date and attachments come after the spread, or the raw date would overwrite
      // them. A date of 9 March 2026 reaches the form as "2026-03-09".
      valuesOf: (row) => ({
        ...row,
        CommonDate: showDate(row.CommonDate, true),
        ...attachmentValues(row.CommAttachment),
      }),
      // An edit keeps the person the talk was with, even if the school has a new principal now.
      bodyOf: (values, row) => ({
        ...attachmentBody(values, 'CommAttachment'),
        Telephone: row?.Telephone ?? params.masterPhone,
        OrganizationPrincipal: row?.OrganizationPrincipal ?? params.masterName,
        CommunicationTarget: row?.CommunicationTarget ?? '盟校',
      }),
      // The head shows who created the record, not whom the talk was with. The text is limited to
      // two lines; the opened record has it in full.
      card: (row, onPress) => (
        <PersonCard name={row.Creater} picture={row.Icon} post={row.DepartMent} onPress={onPress}>
          <FactLine label="沟通时间：" value={showDate(row.CommonDate, true)} />
          <FactLine label="沟通内容：" value={row.CommonRecord} lines={2} />
        </PersonCard>
      ),
    }}
  />
);

/**
 * The id's spelling is the one that `contacts` uses to tell an update from an addition. Change
 * both together.
 */
interface OrganizationAddress {
  OrganizationAdressID: string;
  OrganizationLinkMan?: string;
  OrganizationLinkPhone?: string;
  OrganizationPosition?: string;
  OrganizationWork?: string;
  Icon?: string;
}

/**
 * All four are required. `Icon` is not among them: the picture is shown but can't be edited here.
 */
const contactFields = [
  { ...required('OrganizationLinkMan', 'input', '联系人'), isPerson: true },
  required('OrganizationLinkPhone', 'mobile', '联系电话'),
  required('OrganizationPosition', 'input', '学校职务'),
  required('OrganizationWork', 'textarea', '学校工作'),
];

/** The people at one member school whom headquarters is in contact with. */
export const Contacts = ({ params }: ScreenProps<'Contacts'>) => (
  <RecordScreen<OrganizationAddress>
    of={{
      operations: contacts,
      scope: { OrganizationID: params.orgId },
      idKey: 'OrganizationAdressID',
      fields: contactFields,
      // Uses the row directly, since no value needs converting for display.
      card: (row, onPress) => (
        <PersonCard name={row.OrganizationLinkMan} picture={row.Icon} post={row.OrganizationPosition} onPress={onPress}>
          <FactLine label="联系电话：" value={row.OrganizationLinkPhone} />
          <FactLine label="负责工作：" value={row.OrganizationWork} lines={2} />
        </PersonCard>
      ),
    }}
  />
);

/**
 * `children` are the lines below the head, which differ between talks and contacts.
 */
interface CardProps {
  name?: string;
  picture?: string;
  post?: string;
  onPress: () => void;
  children: ReactNode;
}

/**
 * The name goes to the avatar as well as to the text beside it. Name, picture and post may be
 * missing.
 */
const PersonCard = ({ name, picture, post, onPress, children }: CardProps) => (
  <Card inList onPress={onPress}>
    <View style={styles.head}>
      <Avatar name={name} picture={picture} size={40} color={tone.person} />
      <View style={styles.words}>
        <Text style={styles.name}>{name}</Text>
        <Text style={styles.post}>{post}</Text>
      </View>
    </View>
    <View>{children}</View>
  </Card>
);

/**
 * `words` takes the width that the avatar leaves, so a long name wraps inside the card.
 */
const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: space.m },
  words: { flex: 1 },
  name: { fontSize: 16, lineHeight: 22, fontWeight: '600', color: QKColors.default_color },
  post: { fontSize: 13, lineHeight: 18, color: tone.placeholder },
});
