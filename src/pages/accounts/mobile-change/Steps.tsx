import { Card, Center } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { styles } from 'kovan-style/style';

const steps = ['1.验证身份', '2.绑定新手机号'];

/** Shows which step of the phone number change is the current one. */
export const MobileChangeSteps = ({ first = true }: { first?: boolean }) => (
  <Card row height={88} color="white" overflow="hidden">
    {steps.map((step, index) => {
      const isCurrent = first === (index === 0);
      return (
        <Center
          key={step}
          flex
          color={isCurrent ? 'chosen' : undefined}
          bbcolor={isCurrent ? 'brand' : 'white'}
          style={styles.bwb6}
          aria-current={isCurrent && 'step'}
        >
          <Text size={28} bold={isCurrent} color={isCurrent ? 'black' : 'text2'} style={styles.mt6}>
            {step}
          </Text>
        </Center>
      );
    })}
  </Card>
);
