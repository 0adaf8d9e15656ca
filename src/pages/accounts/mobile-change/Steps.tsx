import { Column, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';

const steps = ['1.验证身份', '2.绑定新手机号'];

/** Where the change of the number stands. */
export const MobileChangeSteps = ({ first = true }: { first?: boolean }) => (
  <Row full height={88} color="bg">
    {steps.map((step, index) => {
      const isCurrent = first === (index === 0);
      return (
        <Column
          key={step}
          flex
          center
          color={isCurrent ? 'brand' : undefined}
          aria-current={isCurrent && 'step'}
        >
          <Text size={28} color={isCurrent ? 'black' : 'placeholder'}>
            {step}
          </Text>
        </Column>
      );
    })}
  </Row>
);
