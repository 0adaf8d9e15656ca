import type { ActionButtonProps } from 'kovan-component/ActionButton';
import { BottomBar } from 'kovan-component/BottomBar';
import { Card, Column } from 'kovan-component/layout';
import { SafeView, type SafeViewProps } from 'kovan-component/SafeView';
import { Text } from 'kovan-component/text';
import { createStyle, getSize } from 'kovan-style/style';
import type { ReactNode } from 'react';

const styles = createStyle({
  page: { flexGrow: 1, gap: 24, paddingTop: 16, paddingBottom: 24 },
  title: { paddingHorizontal: 32, paddingTop: 16, paddingBottom: 8 },
  // On the card's very edge the strong line of a field would look like a notch.
  card: { paddingVertical: 12 },
  // Every row draws its line; the last one is cut off, however the screen rounds it.
  rows: { marginBottom: getSize(-2) - 0.5 },
});

/** Cards below each other on the dark ground: settings, details. */
export const CardPage = ({ children, ...screen }: SafeViewProps) => (
  <SafeView keyboard back={Boolean(screen.onBackPress)} {...screen}>
    <Column style={styles.page}>{children}</Column>
  </SafeView>
);

export interface FormPageProps extends SafeViewProps, Pick<ActionButtonProps, 'kind'> {
  /** Of `useForm`. */
  form: { submit: () => void; busy: boolean; missing?: string };
  button: string;
}

/** A `CardPage` with the form's button at its foot. */
export const FormPage = ({ form: { submit, busy, missing }, button, kind, ...page }: FormPageProps) => (
  <CardPage
    {...page}
    bottomBar={
      <BottomBar
        text={button}
        kind={kind}
        busy={busy}
        missing={missing}
        onMissing={submit}
        onPress={submit}
      />
    }
  />
);

/** The white card of rows that belong together. */
export const Group = ({ title, children }: { title?: string; children: ReactNode }) => (
  <Card color="white" style={styles.card}>
    {title ? (
      <Text bold size={32} lineHeight={46} color="black" style={styles.title}>
        {title}
      </Text>
    ) : null}
    <Column overflow="hidden">
      <Column style={styles.rows}>{children}</Column>
    </Column>
  </Card>
);
