/*
 * Draws one record as a card with a summary and, when needed, a footer. `RecordCard` decides on
 * the footer, and `RecordSummary` lays out the title, status, avatar and facts. The two parts are
 * siblings, so the edit button isn't nested in the summary's touch area and a press on it doesn't
 * also call `onPress`.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Avatar, FactLine, StatusTag, Tap } from '@/common/controls';
import { Picture, QKColors, radius, space, tone } from '@/common/theme';
import { QKI18n } from '@/core/text';
import { sameValue } from '@/core/utils/values';
import type { Card } from './kind';

interface Props {
  card: Card;
  /**
   * The footer appears for either a foot text or this callback. With the callback alone, the empty
   * text still takes up the free width and keeps the button at the right edge.
   */
  onPress: () => void;
  /** If given, shows an edit button below. */
  onEdit?: () => void;
}

/** A record in the list. All of it can be tapped. */
export const RecordCard = ({ card, onPress, onEdit }: Props) => (
  <View style={styles.frame}>
    <RecordSummary card={card} onPress={onPress} />
    {(!!card.foot || onEdit) && (
      <View style={styles.foot}>
        <Text style={styles.footText}>{card.foot}</Text>
        {onEdit && (
          <Tap aria-label={`${QKI18n.get('Edit')} ${card.title}`} style={styles.edit} onPress={onEdit}>
            <Picture name="icons.edit" size={16} style={styles.editPicture} />
            <Text style={styles.editText}>{QKI18n.get('Edit')}</Text>
          </Tap>
        )}
      </View>
    )}
  </View>
);

/**
 * The upper part of the card, which opens the record. Optional parts are left out one by one. A
 * fact is skipped when its value is undefined, null or an empty string, but 0 is shown. Its key
 * joins label and value, so facts may share a label, or have none, as long as their values differ.
 */
const RecordSummary = ({ card, onPress }: Pick<Props, 'card' | 'onPress'>) => {
  // Only an undefined `gender` hides the icon. A value matching 1 gives `sex.ico1` and everything
  // else, null included, gives `sex.ico2`. `facts` defaults to an empty list because it is mapped
  // without a check.
  const { title, beside, status, facts = [], avatar, gender } = card;
  return (
    <Tap row style={styles.card} onPress={onPress}>
      {avatar && <Avatar {...avatar} size={48} />}
      <View style={styles.words}>
        <View style={styles.head}>
          <View style={styles.name}>
            <Text style={styles.title} numberOfLines={3}>
              {title}
              {!!beside && <Text style={styles.beside}>{`  ${beside}`}</Text>}
            </Text>
            {gender !== undefined && <Picture name={sameValue(gender, 1) ? 'sex.ico1' : 'sex.ico2'} size={16} />}
          </View>
          {status && <StatusTag look={status.look} text={QKI18n.get(status.text)} />}
        </View>
        {facts.map(
          ([label, value]) =>
            !isBlank(value) && (
              <FactLine
                key={`${label} ${value}`}
                label={label ? `${QKI18n.get(label)}：` : ''}
                value={value}
                lines={2}
              />
            ),
        )}
      </View>
    </Tap>
  );
};

/** Lines without a value are left out. */
const isBlank = (value: unknown) => value === undefined || value === null || value === '';

/**
 * `overflow: 'hidden'` clips the contents to the rounded corners of the frame. In the head, `flex:
 * 1` with `minWidth: 0` on the name and `flexShrink` on the title make a long title wrap within
 * the space left, instead of pushing the icon or the status tag out of the row.
 */
const styles = StyleSheet.create({
  frame: { overflow: 'hidden', borderRadius: radius.m, backgroundColor: QKColors.whiteBackground },
  card: { flexDirection: 'row', gap: space.m, padding: space.l },
  words: { flex: 1, gap: 2 },
  head: { flexDirection: 'row', alignItems: 'flex-start', gap: space.s, marginBottom: 2 },
  name: { flex: 1, minWidth: 0, flexDirection: 'row', alignItems: 'center', gap: space.s },
  title: { flexShrink: 1, fontSize: 16, lineHeight: 22, fontWeight: '600', color: QKColors.default_color },
  beside: { fontSize: 14, fontWeight: '400', color: tone.placeholder },
  foot: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 44,
    marginHorizontal: space.l,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: QKColors.splitlineColor,
  },
  footText: { flex: 1, fontSize: 13, color: tone.placeholder },
  edit: { flexDirection: 'row', alignItems: 'center', gap: space.xs, height: 44, paddingLeft: space.l },
  editPicture: { tintColor: tone.brand },
  editText: { fontSize: 14, color: tone.brand },
});
