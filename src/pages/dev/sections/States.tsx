import { Row } from 'kovan-component/layout';
import { Empty, Failed, FailureBar, Loading } from 'kovan-component/states';
import { useState } from 'react';
import { Amount, Figure } from '@/components/Amount';

const failure = '网络异常，请稍后再试~';

export function States() {
  const [isKnown, setKnown] = useState(false);
  const flip = () => setKnown(!isKnown);
  return (
    <>
      {[isKnown, !isKnown].map((known, index) => (
        <Row key={index} spread bottom>
          <Amount fen={known ? 275200 : undefined} />
          <Figure value={known ? 22 : undefined} unit="单" />
        </Row>
      ))}
      <Amount fen={123456789012} />
      <FailureBar text={failure} onRetry={flip} />
      <Empty text="暂无订单" hint="没有订单，去首页订场吧" action={{ text: '手动添加订场', onPress: flip }} />
      <Failed failure={failure} onRetry={flip} />
      <Loading />
    </>
  );
}
