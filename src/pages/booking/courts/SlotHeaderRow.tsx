import { Column, Row, SizedBox } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { memo } from 'react';

/** The slots' starts as marks on a line; the cells below lie between them. */
export const SlotHeaderRow = memo(({ marks }: { marks: string[] }) => (
  <Row color="white">
    {marks.map((mark, index) => (
      <Column key={mark} width={100} height={100} centerH bottom>
        <Text size={24} color="label">
          {mark}
        </Text>
        <Row centerV full height={24}>
          <SizedBox flex height={2} color={index ? 'underline' : undefined} />
          <SizedBox width={10} height={10} borderRadius={5} color="brand" />
          <SizedBox flex height={2} color={index < marks.length - 1 ? 'underline' : undefined} />
        </Row>
      </Column>
    ))}
    {marks.length > 0 && <SizedBox width={50} />}
  </Row>
));
