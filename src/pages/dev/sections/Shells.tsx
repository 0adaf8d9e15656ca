import { DialogBottom, DialogCenter } from 'kovan-component/dialog';
import { DialogFooter, DialogFooterButtons } from 'kovan-component/dialogFooter';
import { CenterModal } from 'kovan-component/eventModal';
import { TextInput } from 'kovan-component/input';
import { CustomItem } from 'kovan-component/item';
import { Center, Column, Row, SizedBox } from 'kovan-component/layout';
import { Seal } from 'kovan-component/Seal';
import { Sheet } from 'kovan-component/Sheet';
import { Text } from 'kovan-component/text';
import { styles } from 'kovan-style/style';
import { useState } from 'react';
import { Amount } from '@/components/Amount';

class ExplainModal extends CenterModal {
  static eventName = 'dev_explain_modal';

  renderText() {
    return (
      <Center flex>
        <Text size={32}>{this.state.data[0]}</Text>
      </Center>
    );
  }
}

const Opener = ({ name, onPress }: { name: string; onPress: () => void }) => (
  <Row color="bg" borderRadius={8} padding={20} style={styles.m8} onPress={onPress}>
    <Text size={28}>{name}</Text>
  </Row>
);

export function Shells() {
  const [shown, setShown] = useState('');
  const close = () => setShown('');
  return (
    <Column>
      <Row wrap>
        <Opener name="居中" onPress={() => setShown('center')} />
        <Opener name="底部" onPress={() => setShown('bottom')} />
        <Opener name="面板" onPress={() => setShown('sheet')} />
        <Opener name="事件" onPress={() => ExplainModal.open('用事件打开')} />
      </Row>
      <SizedBox height={20} />
      <DialogFooter confirmText="知道了" onConfirm={close} />
      <SizedBox height={20} />
      <DialogFooterButtons multi />
      <SizedBox height={20} />
      <Row spread centerV>
        <Seal />
        <Seal outerWidth={120} innerWidth={102} textSize={28} text="未上架" />
      </Row>

      <ExplainModal />
      <Sheet visible={shown === 'sheet'} title="场地费用明细" onClose={close}>
        <CustomItem
          divide
          showNext={false}
          label="18:00-19:00"
          value={<Amount fen={14000} size={40} color="black" />}
        />
        <CustomItem showNext={false} label="时长" value="1小时" />
      </Sheet>
      <DialogCenter visible={shown === 'center'} closable padding={0} onPress={close} onCancel={close}>
        <Column width={686} color="white" borderRadius={24} padding={48}>
          <Text size={32}>点任何地方都会关闭</Text>
        </Column>
      </DialogCenter>
      <DialogBottom visible={shown === 'bottom'} onCancel={close}>
        <Column width={750} color="white" padding={32}>
          <TextInput placeholder="键盘不会盖住输入框" />
          <SizedBox height={32} />
          <DialogFooterButtons multi onConfirm={close} onCancel={close} />
        </Column>
      </DialogBottom>
    </Column>
  );
}
