import { Choice } from 'kovan-component/Choice';
import { DialogCard } from 'kovan-component/DialogCard';
import { ItemInput } from 'kovan-component/itemInput';
import { Row } from 'kovan-component/layout';
import { Popup } from 'kovan-component/Popup';
import { TextButton } from 'kovan-component/TextButton';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';

/** A dialog to choose the server environment. All environments except production require a code. */
export default observer(() => {
  const { env, dev } = rootStore;
  const [code, setCode] = useState('');
  const close = () => {
    env.switchVisible = false;
  };
  const choose = (name: (typeof env.choices)[number]) => () => env.change(name, code).then(close, () => {});
  return (
    <Popup visible label="切换环境" onCancel={close} onOutside={close}>
      <DialogCard title="切换环境">
        <ItemInput placeholder="验证码" secureTextEntry defaultValue={code} onChange={setCode} />
        <Row wrap center style={styles.mtb24}>
          {env.choices.map((name) => (
            <Choice key={name} checked={name === env.current} style={styles.mlr8} onPress={choose(name)}>
              {name}
            </Choice>
          ))}
        </Row>
        <TextButton color="text2" onPress={dev.toggleDebug}>
          {dev.use_debug ? '关闭调试日志' : '打开调试日志'}
        </TextButton>
      </DialogCard>
    </Popup>
  );
});
