import { BottomBar } from 'kovan-component/BottomBar';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { toastInfo } from 'kovan-state/toast';
import { quietly } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { CardPage } from '@/components/form/FormPage';
import { MaterialCard } from './MaterialCard';
import { MaterialOrder, nothingChosen } from './MaterialOrder';
import { kindsText, OrderSum } from './OrderSum';

const standPlace = 2;

const Catalogue = observer(() => {
  const [order] = useState(() => new MaterialOrder());
  useEffect(() => void quietly(order.load()), [order]);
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
      {materials.map((material, place) => (
        <MaterialCard
          key={place}
          material={material}
          isStand={place === standPlace}
          onCount={(count) => order.setCount(material, count)}
        />
      ))}
    </CardPage>
  );
});

/** What can be printed for the venue's hall, and how much of it. */
export default observer(() => <Catalogue key={currentScope().venue} />);
