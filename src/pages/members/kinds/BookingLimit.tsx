import { Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { styles } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { Stepper } from '@/pages/members/Stepper';
import type { CardFieldProps } from '../fields/kindFields';
import { optionLabel, PickField, pickOption, type WheelConfig } from '../fields/PickField';

const limitModes: WheelConfig = {
  label: '最多可订场',
  options: [
    { label: '每天', value: 0 },
    { label: '累计', value: 9 },
  ],
};

const limitTypes: WheelConfig = {
  label: '使用场景',
  options: [
    { label: '只用于小时场', value: 0 },
    { label: '只用于人头场', value: 1 },
  ],
};

/**
 * Fields that limit a card's free bookings: how many per day or in total, and whether for courts sold by the
 * hour or per person.
 */
export const BookingLimit = observer(({ card: { data, setAttr } }: CardFieldProps) => (
  <>
    <Stepper
      hint="为避免用户恶意占用场地，请设置用户最多可订场次数"
      label="最多可订场"
      value={data.limit_order}
      onChange={setAttr('limit_order')}
    >
      <Row
        centerV
        height={88}
        style={styles.pl16}
        onPress={() => pickOption(limitModes, data.limit_mode, setAttr('limit_mode'))}
      >
        <Text size={32} color="black" style={styles.mr8}>
          次 / {optionLabel(limitModes, data.limit_mode)}
        </Text>
        <Icons name="arrow_right" size={28} color="hint" />
      </Row>
    </Stepper>
    <PickField {...limitTypes} value={data.limit_type} onChange={setAttr('limit_type')} />
  </>
));
