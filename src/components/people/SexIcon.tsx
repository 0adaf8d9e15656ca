import { Box } from 'kovan-component/Box';
import { Icons } from 'kovan-icon/Icons';

/** `sex` 1 is male. Anything else is shown as female. */
export function SexIcon({ sex, size = 32 }: { sex?: number | string; size?: number }) {
  const isMan = Number(sex) === 1;
  return (
    <Box role="img" aria-label={isMan ? '男' : '女'}>
      <Icons name={isMan ? 'male' : 'female'} size={size} color={isMan ? 'blue' : 'pink'} />
    </Box>
  );
}
