import { BottomBar, type BottomBarProps } from 'kovan-component/BottomBar';
import { Text } from 'kovan-component/text';

interface TwoButtonBarProps extends Omit<BottomBarProps, 'note' | 'children'> {
  /** What the buttons are about: how many people, after the words `lead`. */
  count?: number;
  lead: string;
}

/** The foot of a page that leads on in two ways with the people whom it shows. */
export const TwoButtonBar = ({ count, lead, ...bar }: TwoButtonBarProps) => (
  <BottomBar {...bar}>
    <Text size={28} lineHeight={48} color="white">
      {lead}
      <Text bold size={36} color="brand">
        {count ?? '--'}
      </Text>
      人
    </Text>
  </BottomBar>
);
