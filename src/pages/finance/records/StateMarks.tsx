import { Box } from 'kovan-component/Box';
import { Status } from 'kovan-component/Status';
import { createStyle } from 'kovan-style/style';
import { type RecordStates, statesOf } from './states';

const styles = createStyle({ marks: { gap: 12 } });

/** Shows the state of a transfer's invoice and of its audit. */
export const StateMarks = ({ record }: { record: RecordStates }) => (
  <Box row wrap style={styles.marks}>
    {statesOf(record).map(({ text, kind }) => (
      <Status key={text} kind={kind}>
        {text}
      </Status>
    ))}
  </Box>
);
