import { BrandButton } from 'kovan-component/button';
import { ItemBase, ItemInput, type ItemInputProps } from 'kovan-component/itemInput';
import { Card } from 'kovan-component/layout';
import { SafeView } from 'kovan-component/SafeView';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { Keyboard } from 'react-native';
import { Sms } from '@/components/Sms';

const Line = (props: ItemInputProps) => <ItemInput color="black" fontSize={32} {...props} />;

export default observer(() => {
  const { authUpdatePassword, stadiumManager } = rootStore;
  const { data, setAttr, submit } = authUpdatePassword;
  const { mobile = '' } = stadiumManager.info;
  return (
    <SafeView keyboard>
      <Card color="white" style={[styles.mt16, styles.mb48]}>
        <ItemBase>
          <Text size={32} family="DINAlternate-Bold" color={mobile ? 'black' : '#ccc'}>
            {mobile || '请输入手机号码'}
          </Text>
        </ItemBase>
        <Line
          placeholder="请输入验证码"
          keyboardType="number-pad"
          defaultValue={data.smsCode}
          onChange={setAttr('smsCode')}
          suffix={<Sms namespace="updatePassword" text="获取验证码" height={96} params={{ mobile }} />}
        />
        <Line
          placeholder="设置新密码"
          secureTextEntry
          defaultValue={data.newPassword}
          onChange={setAttr('newPassword')}
        />
        <Line
          placeholder="再次输入新密码"
          secureTextEntry
          underline={false}
          defaultValue={data.confirmNewPassword}
          onChange={setAttr('confirmNewPassword')}
        />
      </Card>
      <BrandButton
        onPress={() => {
          Keyboard.dismiss();
          submit();
        }}
      >
        确定
      </BrandButton>
    </SafeView>
  );
});
