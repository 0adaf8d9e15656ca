import { actionBound, observable } from 'mobx';
import { observer } from 'mobx-react-lite';
import { lazy, Suspense } from 'react';
import { Text } from 'react-native';

class A {
  @observable accessor x = 0;
  @actionBound inc() {
    this.x++;
  }
}
class B extends A {
  @observable accessor y = 0;
  @actionBound inc() {
    super.inc();
    this.y = this.x * 2;
  }
}
const b = new B();
const { inc } = b;
export const App = observer(() => (
  <Suspense fallback={null}>
    <Text onPress={inc}>
      hello {b.x} {b.y}
    </Text>
  </Suspense>
));
