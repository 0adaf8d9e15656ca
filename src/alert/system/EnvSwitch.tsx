import { TextInput } from 'kovan-component/input';
import { Center, Column, Row } from 'kovan-component/layout';
import { Popup } from 'kovan-component/Popup';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';

/** Chooses the servers that the app talks to; all but production ask for a code. */
export default observer(() => {
  const { env, dev } = rootStore;
  const [code, setCode] = useState('');
  const close = () => {
    env.switchVisible = false;
  };
  const choose = (name: (typeof env.choices)[number]) => () => env.change(name, code).then(close, () => {});
  return (
    <Popup visible label="切换环境" onCancel={close} onOutside={close}>
      <Column width={560} color="white" borderRadius={24} padding={32}>
        <Text bold size={34} align="center">
          切换环境
        </Text>
        <Row height={88}>
          <TextInput placeholder="验证码" secureTextEntry defaultValue={code} onChange={setCode} />
        </Row>
        {env.choices.map((name) => (
          <Center key={name} height={88} onPress={choose(name)}>
            <Text size={32} color={name === env.current ? 'brand' : 'black'}>
              {name}
            </Text>
          </Center>
        ))}
        <Center height={88} onPress={dev.toggleDebug} aria-checked={dev.use_debug}>
          <Text size={28} color="label">
            {dev.use_debug ? '关闭调试日志' : '打开调试日志'}
          </Text>
        </Center>
      </Column>
    </Popup>
  );
});
