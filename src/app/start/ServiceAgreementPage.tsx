/*
 * Lays out the texts of `./agreement` as one scrolling page: the dates, the title, the opening and
 * then the chapters. The first entry of a chapter is its heading, the rest are its paragraphs.
 * Paragraphs are numbered from 1, except in a chapter that has just one. The texts serve as React
 * keys, so they must differ among siblings.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { QKColors, space } from '@/common/theme';
import { chapters, dates, opening, title } from './agreement';

/**
 * Indexed by the chapter's position from zero, so index 10 gives 十一. The list covers fifteen
 * chapters; a longer agreement needs more numerals.
 */
const numerals = '一 二 三 四 五 六 七 八 九 十 十一 十二 十三 十四 十五'.split(' ');

/** The registration agreement, opened from the privacy consent, the login and the settings. */
export const ServiceAgreementPage = () => (
  <ScrollView contentContainerStyle={styles.page}>
    {dates.map((line) => (
      <Text key={line} style={styles.paragraph}>
        {line}
      </Text>
    ))}
    <Text style={styles.title} role="heading">
      {title}
    </Text>
    <Text style={styles.paragraph}>{opening}</Text>
    {chapters.map(([heading, ...paragraphs], at) => (
      <View key={heading}>
        <Text style={styles.heading} role="heading">{`${numerals[at]}、【${heading}】`}</Text>
        {paragraphs.map((text, index) => (
          <Text key={text} style={styles.paragraph}>
            {paragraphs.length > 1 ? `${index + 1}、${text}` : text}
          </Text>
        ))}
      </View>
    ))}
    <View style={styles.end} />
  </ScrollView>
);

const styles = StyleSheet.create({
  page: { paddingHorizontal: space.l, paddingTop: space.l, backgroundColor: QKColors.whiteBackground },
  title: {
    marginVertical: space.l,
    fontSize: 20,
    fontWeight: 'bold',
    textAlign: 'center',
    color: QKColors.darkText,
  },
  heading: { marginTop: 26, marginBottom: space.xs, fontSize: 15, fontWeight: '500', color: QKColors.darkText },
  paragraph: { fontSize: 14, lineHeight: 24, color: QKColors.default_color },
  end: { height: 52 },
});
