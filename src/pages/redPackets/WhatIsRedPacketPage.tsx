/*
 * Explains on a static card what red packets are, the two types, and how a received one can be
 * used.
 */
import { Card } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';
import { CardPage } from '@/components/form/FormPage';

/**
 * Pairs of a term and its meaning. The meaning is also the React key, so no two may be equal. The
 * term is nested in the same text element, which lets both flow as one paragraph.
 */
const paragraphs = [
  ['', '馆长红包是馆长发给球友的福利，让球友更活跃，也拉近场馆和球友的距离。'],
  ['拼手气红包：', '和微信群里的红包一样，由抢到的球友分享总金额，先领取的球友金额更大。'],
  ['指定人红包：', '只有被指定的那一位球友可以领取。'],
  [
    '领取以后：',
    '每个红包变成同等金额的现金抵用券，只能抵扣在本场馆订场的场地费。每个订单限用一张，不找零，请在有效期内使用。',
  ],
];

const styles = createStyle({ card: { paddingHorizontal: 32, paddingVertical: 48, gap: 28 } });

export default function WhatIsRedPacketPage() {
  return (
    <CardPage>
      <Card color="white" style={styles.card}>
        <Text bold center role="heading" size={36} lineHeight={52} color="black">
          什么是馆长红包
        </Text>
        {paragraphs.map(([term, meaning]) => (
          <Text key={meaning} size={30} lineHeight={50} color="text2">
            <Text bold color="black">
              {term}
            </Text>
            {meaning}
          </Text>
        ))}
      </Card>
    </CardPage>
  );
}
