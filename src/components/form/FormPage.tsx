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
  // Keeps the rows away from the card's edge, where the thick underline of the focused field would look like
  // a notch.
  card: { paddingVertical: 12 },
  // Clips the line that the last row draws below itself. The extra 0.5 allows for rounding of its position.
  rows: { marginBottom: getSize(-2) - 0.5 },
});

/** A page with a column of cards on the dark background, for settings or details. */
export const CardPage = ({ children, ...screen }: SafeViewProps) => (
  <SafeView keyboard back={Boolean(screen.onBackPress)} {...screen}>
    <Column style={styles.page}>{children}</Column>
  </SafeView>
);

export interface FormPageProps extends SafeViewProps, Pick<ActionButtonProps, 'kind'> {
  /** The result of `useForm`. */
  form: { submit: () => void; busy: boolean; missing?: string };
  button: string;
}

/** A `CardPage` with the form's submit button at the bottom. */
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

/** A white card with rows that belong together. */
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
