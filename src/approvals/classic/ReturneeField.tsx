import { StyleSheet, View } from 'react-native';
import { Avatar } from '@/common/controls';
import { FieldFrame } from '@/common/form';
import { GridCell } from '@/common/people';
import { Picture, radius, space, tone } from '@/common/theme';
import type { TransferEntry } from '@/core/store/ex';
import { PENDING } from './codes';

interface Props {
  trail: TransferEntry[];
  value?: TransferEntry;
  onChange: (entry: TransferEntry) => void;
  error?: string;
}

/** Selects one of the people who handled the application before. Somebody who handled it twice is listed twice. */
export const ReturneeField = ({ trail, value, onChange, error }: Props) => (
  <FieldFrame title="退回人" required message={error}>
    <View role="radiogroup" aria-label="退回人" style={styles.tiles}>
      {trail
        .filter(({ Status }) => Status !== PENDING)
        .map((entry) => (
          <GridCell
            key={entry.TransferID}
            name={entry.OperationUserRealName ?? ''}
            chosen={entry === value}
            onPress={() => onChange(entry)}
          >
            <Avatar
              name={entry.OperationUserRealName}
              picture={entry.OperationUserIcon}
              color={tone.person}
              size={46}
            />
            {entry === value && (
              <View style={styles.mark}>
                <Picture name="icons.check_white" size={22} />
              </View>
            )}
          </GridCell>
        ))}
    </View>
  </FieldFrame>
);

const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', flexWrap: 'wrap', paddingTop: space.xs },
  mark: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.round,
    backgroundColor: tone.mask,
  },
});
