import { BrandButton } from 'kovan-component/button';
import { Column, Row } from 'kovan-component/layout';
import { createStyle } from 'kovan-component/style';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';
import { TextInput } from 'react-native';

const { input } = createStyle({
  input: { height: 96, fontSize: 32, borderBottomWidth: 1, borderColor: '#dcdcdc' },
});

export default observer(() => {
  const { auth } = rootStore;
  const { data } = auth;
  return (
    <Column flex color="white" padding={64} centerV>
      <TextInput
        style={input}
        placeholder="请输入手机号"
        value={data.mobile}
        onChangeText={auth.setMobileWith()}
      />
      <TextInput
        style={input}
        placeholder="请输入验证码"
        value={data.smsCode}
        onChangeText={auth.setAttr('smsCode')}
      />
      <Row centerV height={96} onPress={auth.toggleAgree}>
        <Text size={28}>{data.agree ? '☑' : '☐'} 我已阅读并同意平台协议</Text>
      </Row>
      <BrandButton onPress={() => auth.login()}>登录</BrandButton>
    </Column>
  );
});
