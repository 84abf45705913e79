/*
 * Picks from the form inputs in the store the changed, non-blank texts whose keys start with the
 * given records and contain the id of one of the screen's objects, and lists them as selectable
 * text.
 */
import { ScrollView, StyleSheet, Text } from 'react-native';
import { useSelector } from 'react-redux';
import { getSavedInputs, isChanged } from '../../data/slices/formInputs';
import type { RootState } from '../../data/state';
import type { RecordId, ScreenDefinition } from '../../types';

interface TypedTextsProps {
  screen: ScreenDefinition;
  /** The records that the texts belong to. */
  subject: readonly RecordId[];
}

/** What the user has typed on a screen that can no longer be shown, to be copied from there. */
export function TypedTexts({ screen, subject }: TypedTextsProps) {
  const formInputs = useSelector((state: RootState) => state.formInputs);
  // The closing dot keeps records apart: a subject of 1 and 2 gives the prefix "1.2.", which a key
  // that starts with "1.23." does not match. Blank texts drop out, but the others are shown
  // untrimmed.
  const texts = Object.entries(getSavedInputs(formInputs).values).filter(
    ([key, value]) =>
      typeof value === 'string' &&
      value.trim() &&
      key.startsWith(`${subject.join('.')}.`) &&
      screen.objects.some(({ id }) => key.includes(id)) &&
      isChanged({ formInputs }, key),
  );
  if (texts.length === 0) return null;
  return (
    <ScrollView style={styles.texts}>
      <Text style={styles.title}>You had typed:</Text>
      {texts.map(([key, text]) => (
        <Text key={key} selectable style={styles.text}>
          {String(text)}
        </Text>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  texts: { flexGrow: 0, alignSelf: 'stretch', margin: 24, marginBottom: 0 },
  title: { fontSize: 14, color: '#616161' },
  text: { marginTop: 8, padding: 12, borderRadius: 8, fontSize: 16, backgroundColor: '#ffffff' },
});
