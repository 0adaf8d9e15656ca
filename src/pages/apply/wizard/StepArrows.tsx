import { Box } from 'kovan-component/Box';
import { Icons } from 'kovan-icon/Icons';
import { getSize } from 'kovan-style/style';

const overlap = { marginLeft: getSize(-10) };

export const StepArrows = () => (
  <Box row aria-hidden>
    {(['white20', 'white50', 'white20'] as const).map((color, at) => (
      <Icons key={at} name="arrow_right" size={20} color={color} style={at > 0 && overlap} />
    ))}
  </Box>
);
