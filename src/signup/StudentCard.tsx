import { StyleSheet, View } from 'react-native';
import { FactLine } from '@/common/controls';
import type { PayRecord } from '@/core/actions/payment';
import { LinedCard, Phone } from './cardParts';

/** The student whom a payment is for. */
export const StudentCard = ({ record }: { record: PayRecord }) => (
  <LinedCard title="学员信息">
    <FactLine label="姓名：" value={record.RealName} />
    <View style={styles.line}>
      <FactLine label="电话：" />
      <Phone number={record.MobilePhone} />
    </View>
    <FactLine label="校区：" value={record.SchoolName} />
    <FactLine label="班级：" value={record.TeachClassName || '待分班'} />
  </LinedCard>
);

const styles = StyleSheet.create({ line: { flexDirection: 'row' } });
