import { BrandButton } from 'kovan-component/button';
import { Column } from 'kovan-component/layout';
import { SafeView } from 'kovan-component/SafeView';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { styles } from 'kovan-style/style';
import { light } from './light';

interface DoneProps {
  title: string;
  hint?: string;
  button: string;
  onPress: () => unknown;
  /** The back key; without it, the button's action. */
  onBack?: () => unknown;
}

/** Says that something has succeeded, and leads on. */
export function Done({ title, hint, button, onPress, onBack = onPress }: DoneProps) {
  const back = () => {
    onBack();
    return true;
  };
  return (
    <SafeView back onBackPress={back} {...light}>
      <Column flex centerH style={styles.pt100}>
        <Icons name="checked" size={160} color="brand" />
        <Text size={36} bold style={styles.mt48}>
          {title}
        </Text>
        {hint && (
          <Text size={28} color="label" style={styles.mt24}>
            {hint}
          </Text>
        )}
      </Column>
      <BrandButton style={styles.mb48} onPress={onPress}>
        {button}
      </BrandButton>
    </SafeView>
  );
}
