import { DangerButton } from 'kovan-component/ActionButton';
import { ItemBase, ItemInput } from 'kovan-component/itemInput';
import { Column } from 'kovan-component/layout';
import { SwitchRow } from 'kovan-component/SwitchRow';
import { Text } from 'kovan-component/text';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { toastInfo } from 'kovan-state/toast';
import { createStyle } from 'kovan-style/style';
import { mobileFilter } from 'kovan-util/phone';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { CardPage, Group } from '@/components/form/FormPage';
import { useForm } from '@/components/form/useForm';
import { useLeaveQuestion } from '@/components/screen/useLeaveQuestion';
import { MemberCardRow } from '@/pages/booking/MemberCardRow';
import { BlockEditor } from './BlockEditor';
import { BlockPeriodEditor, Label, labelProps, pickersOf } from './BlockPeriodEditor';
import { BlockSaving } from './BlockSaving';
import { blockRules } from './form';
import { TotalBar } from './TotalBar';

const styles = createStyle({
  note: { paddingHorizontal: 48, paddingTop: 8, gap: 4 },
  label: { fontSize: 30 },
  remark: { height: 152, paddingTop: 30, paddingBottom: 16, textAlignVertical: 'top' },
});

const Note = () => (
  <Column style={styles.note}>
    <Text bold size={28} color="black">
      包场设置说明：
    </Text>
    <Text size={26} lineHeight={38} color="text2">
      包场设置完成后会短信通知绑定的手机号，该手机号登录【Kovan运动App】，可查看包场设置所自动生成的订单，AI馆可凭订单二维码或刷脸入馆。
    </Text>
  </Column>
);

/** Page that creates a block booking, or edits the one passed as `el`. */
export default observer(function BlockEditorPage(
  screen: ScreenProps<'StadiumGroundBookingWholeManageAddPage'>,
) {
  const [editor] = useState(() => new BlockEditor(getParams(screen).el));
  const [blockSaving] = useState(() => new BlockSaving(editor, () => leave()));
  const leave = useLeaveQuestion(screen.navigation, () => blockSaving.isChanged);
  useEffect(() => {
    editor.open();
    blockSaving.open();
    return () => {
      editor.close();
      blockSaving.close();
    };
  }, [editor, blockSaving]);

  const form = useForm(editor, {
    rules: blockRules,
    send: () => blockSaving.save(),
    pickers: pickersOf(editor),
  });
  const { data, card } = editor;
  return (
    <CardPage
      style={styles.bgBack}
      bottomBar={
        <TotalBar
          editor={editor}
          busy={blockSaving.isSaving}
          due={blockSaving.dueFen}
          onSubmit={form.submit}
        />
      }
    >
      <Note />
      <Group>
        <ItemInput
          {...form.field('customer', editor.hasMobile ? 'remark' : 'mobile')}
          label="客户名称"
          {...labelProps}
          placeholder="请填写客户名称 (选填项)"
        />
        {editor.hasMobile ? (
          <ItemBase label="绑定手机号" {...labelProps} onPress={() => toastInfo('手机号不能修改')}>
            <Text size={32} color="text2">
              {data.mobile}
            </Text>
          </ItemBase>
        ) : (
          <ItemInput
            {...form.field('mobile', 'remark')}
            label="绑定手机号"
            {...labelProps}
            placeholder="请填写绑定手机号(默认本机用户)"
            fontSize={data.mobile ? 32 : 28}
            keyboardType="number-pad"
            format={mobileFilter}
          />
        )}
        <ItemInput
          {...form.field('remark')}
          multiline
          submitBehavior="newline"
          returnKeyType="default"
          onSubmitEditing={undefined}
          centerV={false}
          underline={false}
          label={
            <Column style={styles.mt16}>
              <Label text="备注" note="选填项" />
            </Column>
          }
          accessibilityLabel="备注"
          {...labelProps}
          placeholder="请填写备注"
          style={styles.remark}
        />
      </Group>
      <Group>
        <BlockPeriodEditor editor={editor} />
        <SwitchRow
          label="排除法定节假日"
          labelStyle={styles.label}
          enable={data.is_exclude > 0}
          onChange={(isOn) => editor.setAttr('is_exclude')(Number(isOn))}
        />
      </Group>
      <Group>
        <MemberCardRow
          choice={card}
          amount={editor.price.fen}
          isOutdated={!editor.hasCurrentPrice}
          error={editor.cardWarning}
          validityColor="danger"
          onPress={() => card.pick()}
        />
      </Group>
      {editor.hasMobile && (
        <DangerButton style={styles.mlr16} onPress={() => blockSaving.remove()}>
          删除
        </DangerButton>
      )}
    </CardPage>
  );
});
