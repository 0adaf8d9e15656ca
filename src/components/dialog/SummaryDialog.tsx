import { Box } from 'kovan-component/Box';
import { Text } from 'kovan-component/text';
import { alert } from 'kovan-state/alerts';
import type { Color } from 'kovan-style/colors';
import { createStyle } from 'kovan-style/style';
import { quietly } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';

/** Without a value it heads the rows below it. */
export type SummaryRow = [label: string, value?: string, color?: Color];

interface Summary {
  title: string;
  titleFontSize?: number;
  /** Read whenever the dialog is drawn. */
  rows: () => SummaryRow[];
  /** Under the rows. */
  more?: ReactNode;
  confirmText?: string;
  /** Runs on yes and tells its own failure. The dialog stays until it succeeds. */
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

async function sendFirst(send: () => Promise<unknown>, close: () => void) {
  await alert().holdWhile(send);
  close();
}

/** Sums a form up before it is sent. */
export const SummaryDialog = {
  show: ({ rows, more, send, confirmText = '确定', ...heading }: Summary) =>
    alert().confirm({
      ...heading,
      component: <Rows rows={rows} more={more} />,
      padding: 32,
      cancelText: '返回',
      confirmText,
      callback: send && ((close) => quietly(sendFirst(send, close))),
    }),
};
