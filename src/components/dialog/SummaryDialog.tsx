import { Box } from 'kovan-component/Box';
import { Text } from 'kovan-component/text';
import { alert } from 'kovan-state/alerts';
import type { Color } from 'kovan-style/colors';
import { createStyle } from 'kovan-style/style';
import { ignoreFailure } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';

/** A row of the summary. Without a value, it is a heading for the rows below it. */
export type SummaryRow = [label: string, value?: string, color?: Color];

interface Summary {
  title: string;
  titleFontSize?: number;
  /** Called on every render, so that the rows stay up to date. */
  rows: () => SummaryRow[];
  /** Content below the rows. */
  more?: ReactNode;
  confirmText?: string;
  /**
   * Runs when the user confirms, and must show its own errors. The dialog stays open until the returned
   * promise resolves.
   */
  send?: () => Promise<unknown>;
}

const styles = createStyle({
  rows: { alignSelf: 'stretch', borderTopWidth: 2, paddingTop: 32, marginTop: 8, gap: 16 },
});

const Rows = observer(({ rows, more }: Pick<Summary, 'rows' | 'more'>) => (
  <Box bcolor="underline" style={styles.rows}>
    {rows().map(([label, value, color = 'black']) =>
      value === undefined ? (
        <Text key={label} bold size={32} lineHeight={44} color="black">
          {label}
        </Text>
      ) : (
        <Box key={label} row>
          <Box width={224}>
            <Text size={30} lineHeight={44} color="text2">
              {label}
            </Text>
          </Box>
          <Text size={30} lineHeight={44} color={color} style={styles.flex}>
            {value}
          </Text>
        </Box>
      ),
    )}
    {more}
  </Box>
));

async function sendThenClose(send: () => Promise<unknown>, close: () => void) {
  await alert().blockCancelWhile(send);
  close();
}

/** Shows a summary of a form for confirmation before it is sent. */
export const SummaryDialog = {
  show: ({ rows, more, send, confirmText = '确定', ...heading }: Summary) =>
    alert().confirm({
      ...heading,
      component: <Rows rows={rows} more={more} />,
      padding: 32,
      cancelText: '返回',
      confirmText,
      callback: send && ((close) => ignoreFailure(sendThenClose(send, close))),
    }),
};
