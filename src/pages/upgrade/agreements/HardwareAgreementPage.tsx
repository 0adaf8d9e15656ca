import { BottomBar } from 'kovan-component/BottomBar';
import { Card, Center } from 'kovan-component/layout';
import { RefreshView } from 'kovan-component/list/RefreshView';
import { SafeView } from 'kovan-component/SafeView';
import { Spinner } from 'kovan-component/Spinner';
import { FailureBar } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { currentScope } from 'kovan-state/scope';
import { toastSuccess } from 'kovan-state/toast';
import { createStyle } from 'kovan-style/style';
import { ignoreFailure } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useLeave } from '@/components/screen/useLeave';
import { StoredPicture } from '@/components/upload/StoredPicture';
import { viewPictures } from '@/components/upload/viewPictures';
import { upgradeAgreementService } from '@/stores/upgrade/agreementService';
import { AlbumDownload } from './AlbumDownload';

export interface HardwareAgreementParams {
  /**
   * Storage paths of the pages of a signed agreement. If given, they are shown instead of the unsigned
   * agreement.
   */
  outerData?: string[];
  hideButton?: boolean;
}

const styles = createStyle({
  list: { gap: 24, paddingVertical: 16 },
  progress: { gap: 24, padding: 48, minWidth: 360 },
});

async function loadPages() {
  const { data } = await upgradeAgreementService.getPictures(Number(currentScope().venue), 'upgradeviewpic');
  return { data: Object.values(data ?? {}).map(({ item_value }) => item_value) };
}

const Progress = observer(({ download: { page, total } }: { download: AlbumDownload }) => (
  <Center color="black50" style={StyleSheet.absoluteFill}>
    <Center color="raisedDark" borderRadius={32} style={styles.progress} aria-live="polite">
      <Spinner size={96} />
      {total > 0 && (
        <Text bold size={36} color="white">
          {page} / {total}
        </Text>
      )}
      <Text size={28} color="white">
        请稍后 下载中...
      </Text>
    </Center>
  </Center>
));

/** Shows the pages of the hardware agreement. The manager saves them to the phone's album to print them. */
export default observer(function HardwareAgreementPage(
  screen: ScreenProps<'StadiumInfoSettingAIPlanBusinessConfirm'>,
) {
  const { outerData, hideButton } = getParams(screen);
  const signedPages = Array.isArray(outerData) && outerData.length > 0 && outerData;
  const [download] = useState(() => new AlbumDownload());
  useEffect(() => download.stop, [download]);
  const leave = useLeave(screen.navigation);
  const isRunning = download.loading('run');

  async function save() {
    if (!(await ignoreFailure(download.run()))) return;
    toastSuccess('下载完成');
    leave();
  }

  return (
    <SafeView
      {...(!hideButton && {
        bottomBar: <BottomBar text="下载到手机相册" busy={isRunning} onPress={save} />,
      })}
    >
      {download.hasFailed && (
        <FailureBar
          text={`第${download.page}张未能保存。请检查网络和手机空间，重试会从这张继续`}
          onRetry={save}
        />
      )}
      <RefreshView<string>
        flex
        loadMore={false}
        api={() => (signedPages ? Promise.resolve({ data: signedPages }) : loadPages())}
        listStyle={styles.list}
        renderItem={({ item, index, list }) => (
          <Card color="white" height={1015} overflow="hidden">
            <StoredPicture
              secret
              path={item}
              label={`第${index + 1}页`}
              resizeMode="contain"
              onPress={() => viewPictures(list, index, true)}
            />
          </Card>
        )}
      />
      {isRunning && <Progress download={download} />}
    </SafeView>
  );
});
