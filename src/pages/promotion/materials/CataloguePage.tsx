import { BottomBar } from 'kovan-component/BottomBar';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { toastInfo } from 'kovan-state/toast';
import { ignoreFailure } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { CardPage } from '@/components/form/FormPage';
import { MaterialCard } from './MaterialCard';
import { MaterialOrder, nothingChosen } from './MaterialOrder';
import { kindsText, OrderSum } from './OrderSum';

const standIndex = 2;

const Catalogue = observer(() => {
  const [order] = useState(() => new MaterialOrder());
  useEffect(() => void ignoreFailure(order.load()), [order]);
  const { materials, chosen } = order;
  const bar = (
    <BottomBar
      text="订制"
      note={kindsText(order)}
      missing={!chosen.length && nothingChosen}
      onMissing={() => toastInfo(nothingChosen)}
      onPress={() => rootStore.nav.navigate('StadiumPublicityOrder', { info: order })}
    >
      <OrderSum order={order} />
    </BottomBar>
  );
  return (
    <CardPage bottomBar={bar}>
      {materials.map((material, index) => (
        <MaterialCard
          key={index}
          material={material}
          isStand={index === standIndex}
          onCount={(count) => order.setCount(material, count)}
        />
      ))}
    </CardPage>
  );
});

/** Catalogue of the printed materials that the venue can order. */
export default observer(() => <Catalogue key={currentScope().venue} />);
