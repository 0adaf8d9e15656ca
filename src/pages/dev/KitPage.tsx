/*
 * Shows a row of names taken from `sections` and, below it, the sections themselves. Tapping a
 * name leaves only that section on the page, and the first entry brings all of them back.
 */
import { Column, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { styles } from 'kovan-style/style';
import { useState } from 'react';
import { ScrollView } from 'react-native';
import { sections } from './sections';

/** Development page that shows every shared component in all its states. Not part of a release. */
export default function KitPage() {
  // `undefined` means that all sections are shown. The entry 全部 stands for it, so no section may
  // have that name.
  const [shown, setShown] = useState<string>();
  const names = Object.keys(sections);
  return (
    <ScrollView style={[styles.flex, styles.bgBack]}>
      <Row wrap color="white" padding={16}>
        {['全部', ...names].map((name) => (
          <Row key={name} padding={16} onPress={() => setShown(name === '全部' ? undefined : name)}>
            <Text size={26} bold={name === (shown ?? '全部')}>
              {name}
            </Text>
          </Row>
        ))}
      </Row>
      {names
        .filter((name) => !shown || name === shown)
        .map((name) => {
          // The capital letter is needed: JSX takes a lower-case tag for a built-in element, not
          // for a variable that holds a component.
          const Section = sections[name];
          return (
            <Column key={name} color="white" padding={24} style={styles.mt20}>
              <Text size={36} bold style={styles.mb16}>
                {name}
              </Text>
              <Section />
            </Column>
          );
        })}
    </ScrollView>
  );
}
