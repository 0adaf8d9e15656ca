import { CustomItem } from 'kovan-component/item';
import { Card, Center } from 'kovan-component/layout';
import { SafeView } from 'kovan-component/SafeView';
import { TextButton } from 'kovan-component/TextButton';
import { Text } from 'kovan-component/text';
import { Illustration } from 'kovan-icon/Illustration';
import { device as phone } from 'kovan-platform/device';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { appManifest } from 'kovan-util/appManifest';
import { settings } from 'kovan-util/settings';
import { observer } from 'mobx-react-lite';
import { CompositeDialogs } from '@/components/service/CompositeDialogs';
import { SwitchAppUpdate } from './SwitchAppUpdate';

const Note = ({ children }: { children: string }) => (
  <Text center size={24} lineHeight={36} color="text2">
    {children}
  </Text>
);

export default observer(function AboutPage() {
  const { config, device, nav } = rootStore;
  const isTestBuild = phone.os === 'android' && !/^(release)?$/i.test(config.buildType);
  return (
    <SafeView scrollable>
      <Card color="white" style={[styles.mt16, styles.p32]}>
        <Center style={styles.ptb48}>
          <Illustration name="logo" width={156} />
          <Text bold size={32} lineHeight={48} color="black" style={styles.mt24}>
            {`Kovan场馆 V${device.app_version}`}
          </Text>
          {isTestBuild && (
            <>
              <Note>{appManifest.version}</Note>
              <Note>{appManifest.push_log}</Note>
            </>
          )}
        </Center>
        <TextButton
          bold
          color="black"
          onPress={() => nav.navigate('Web', { title: '工信部网站', url: settings.filingSite })}
        >
          {settings.filingNumber}
        </TextButton>
        <Note>{settings.rightsLine}</Note>
      </Card>
      <Card color="white" overflow="hidden" style={styles.mt16}>
        <CustomItem
          label="联系客服"
          onPress={() => CompositeDialogs.tapContactCustomerService({ mobile: config.businessServicePhone })}
        />
      </Card>
      <Center>
        <SwitchAppUpdate />
      </Center>
    </SafeView>
  );
});
