import { useNavigation } from '@react-navigation/native';
import { Box } from 'kovan-component/Box';
import { ItemBase, ItemInput } from 'kovan-component/itemInput';
import { TextButton } from 'kovan-component/TextButton';
import { Text } from 'kovan-component/text';
import { confirm } from 'kovan-state/alerts';
import type { Navigator } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { getSize, styles } from 'kovan-style/style';
import { phoneText, uncutMobile } from 'kovan-util/phone';
import { observer } from 'mobx-react-lite';
import { Fragment, useState } from 'react';
import { CardPage, FormPage, Group } from '@/components/form/FormPage';
import { doneKeyProps, useForm } from '@/components/form/useForm';
import { unsavedQuestion, useLeaveQuestion } from '@/components/screen/useLeaveQuestion';
import type { ReceiveAccount } from '@/stores/finance/receiveAccountService';
import { Binding } from './Binding';
import type { AccountInput, ReceiveAccountForm } from './forms';
import { Notes } from './notes';
import { Licence, MethodChoice, MethodRow, QualificationRow, WechatProfile } from './rows';

const labelWidth = { wechat: 260, bank: 130, alipay: 230 };

async function openInvitation({ isChanged }: Binding) {
  const { nav } = rootStore;
  if (isChanged && !(await confirm(unsavedQuestion))) return;
  nav.guard('MoneyCollectSettingExtPage', {}, () => nav.replace('MoneyCollectSettingExtPage'));
}

/**
 * Renders a form for the account that receives the venue's money. Once an account is bound, the form is
 * read-only.
 */
export const AccountForm = observer(
  ({ form, savedAccount }: { form: ReceiveAccountForm; savedAccount: ReceiveAccount }) => {
    const [binding] = useState(() => new Binding(form, savedAccount));
    const { field, submit, busy, missing } = useForm(binding, { rules: form.rules, send: binding.bind });
    const { isLocked, data } = binding;
    useLeaveQuestion(useNavigation<Navigator>(), () => binding.isChanged);
    const { channel, title, hasLicence } = form;
    const order = form.inputs.flat().map(({ name }) => name);
    const width = labelWidth[channel];

    const boundRow = ({ name, label }: AccountInput) => (
      <ItemBase key={name} label={label} width={width}>
        <Text size={32} color="black" style={[styles.flex, styles.ptb16]}>
          {phoneText(data[name])}
        </Text>
      </ItemBase>
    );
    function inputRow({ name, label, placeholder, digits, hint }: AccountInput) {
      const next = order[order.indexOf(name) + 1];
      return (
        <Fragment key={name}>
          <ItemInput
            {...field(name, next)}
            {...(next ? undefined : doneKeyProps)}
            label={label}
            placeholder={placeholder}
            width={width}
            underline={!hint}
            autoCapitalize="none"
            autoCorrect={false}
            keyboardType={digits && 'numeric'}
            format={digits === 'phone' ? uncutMobile : undefined}
          />
          {hint ? (
            <ItemBase height={0}>
              <Text size={26} color="danger" style={[styles.pb16, { marginLeft: getSize(width) }]}>
                {hint}
              </Text>
            </ItemBase>
          ) : null}
        </Fragment>
      );
    }

    const body = (
      <>
        {title ? (
          <Box row spread centerV height={88} style={styles.plr48}>
            <Text bold size={36} color="white" role="heading">
              {title}
            </Text>
            {hasLicence && !isLocked && !rootStore.stadium.hasLimitAI(true) && (
              <TextButton disabled={busy} onPress={() => openInvitation(binding)}>
                邀请码绑定
              </TextButton>
            )}
          </Box>
        ) : null}
        {hasLicence && <Licence binding={binding} />}
        {form.inputs.map((inputs, index) => (
          <Group key={index}>
            {inputs.map(isLocked ? boundRow : inputRow)}
            {(channel === 'wechat' || (channel === 'alipay' && !isLocked)) && <QualificationRow />}
            {channel === 'alipay' &&
              (isLocked ? (
                <MethodRow label="收款结算方式" binding={binding} />
              ) : (
                <MethodChoice binding={binding} />
              ))}
          </Group>
        ))}
        {isLocked && channel === 'wechat' && <WechatProfile binding={binding} />}
        {isLocked && channel === 'bank' && (
          <Group>
            <MethodRow label="结算方式" binding={binding} />
          </Group>
        )}
        <Notes form={form} />
      </>
    );
    if (isLocked) return <CardPage>{body}</CardPage>;
    const logAndSubmit = () => {
      binding.logPress();
      submit();
    };
    return (
      <FormPage form={{ submit: logAndSubmit, busy, missing }} button={form.button}>
        {body}
      </FormPage>
    );
  },
);
