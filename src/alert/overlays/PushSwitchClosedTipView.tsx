import { BrandButton } from 'kovan-component/button';
import { Column } from 'kovan-component/layout';
import { Popup } from 'kovan-component/Popup';
import { Text } from 'kovan-component/text';
import { permissionHelper } from 'kovan-state/permissionHelper';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';

const styles = createStyle({
  sheet: {
    marginTop: 'auto',
    paddingHorizontal: 32,
    paddingTop: 36,
    paddingBottom: 60,
    borderTopLeftRadius: 24,
    borderTopRightRadius: 24,
  },
});

const ask = '请开启消息通知权限';

/** Shown after a sign-in on a phone that doesn't let the app post notifications. */
export default observer(() => {
  const close = () => {
    rootStore.config.isShowPushCloseTipView = false;
  };
  const open = () => {
    close();
    permissionHelper.notification.goToSettings().catch(() => {});
  };
  return (
    <Popup visible dialogAnimation="slideBottom" label={ask} onOutside={close} onCancel={close}>
      <Column width={750} color="white" style={styles.sheet}>
        <Text bold size={40} color="#212121">
          {ask}
        </Text>
        <Text size={28} color="#212121" style={[styles.mt24, styles.mb48]}>
          {ask}
        </Text>
        <BrandButton zeroMargin borderRadius={24} color="#ffb700" textColor="#423E3C" onPress={open}>
          去开启
        </BrandButton>
      </Column>
    </Popup>
  );
});
