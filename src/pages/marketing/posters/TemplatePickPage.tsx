import { BottomBar } from 'kovan-component/BottomBar';
import { Box, Button } from 'kovan-component/Box';
import { Image } from 'kovan-component/image';
import { SafeView } from 'kovan-component/SafeView';
import { Empty, LoadingOrError } from 'kovan-component/states';
import { Tabs } from 'kovan-component/tabs/Tabs';
import { Text } from 'kovan-component/text';
import { confirm, isChanging } from 'kovan-state/alerts';
import type { Navigator, ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { permissionHelper } from 'kovan-state/permissionHelper';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { useEffect, useMemo } from 'react';
import { phoneBookQuestion } from '@/components/people/phoneBookQuestion';
import { viewPictures } from '@/components/upload/viewPictures';
import { categories, PosterChoice } from './PosterChoice';
import { PosterStrip } from './PosterStrip';
import { sendBySms, shareToWechat } from './sendPoster';

const styles = createStyle({
  // Sizes the tabs by their labels instead of giving all of them the same width.
  tab: { flex: undefined, flexGrow: 1, flexShrink: 1 },
  note: { paddingTop: 16 },
  chosen: { gap: 20, paddingHorizontal: 32, paddingVertical: 12 },
});

/**
 * Asks for access to the phone book. Closes the page if the manager declines, because its purpose is to reach
 * the manager's contacts.
 */
async function askForPhoneBook(navigation: Navigator) {
  const { contact } = permissionHelper;
  if ((await contact.check()) || !navigation.isFocused()) return;
  const agrees = await confirm({ ...phoneBookQuestion, contentText: '方便您场馆招募球友的营销推广' });
  if (agrees) contact.request();
  else if (navigation.isFocused()) rootStore.nav.goBack();
}

/** The poster that will be sent. Stays visible when another tab is shown. */
const ChosenPoster = observer(({ choice }: { choice: PosterChoice }) => {
  if (!choice.chosen) return null;
  const { poster, tab } = choice.chosen;
  const view = () => viewPictures([poster.picurl], 0, false);
  return (
    <Button row centerV color="black" style={styles.chosen} onPress={view}>
      <Image
        source={{ uri: rootStore.file.commonUrl(poster.picurl) }}
        width={60}
        height={88}
        borderRadius={8}
      />
      <Text size={28} color="text2Dark" style={styles.flex}>
        已选海报
        {!choice.isAI && (
          <Text bold size={28} color="white">
            {`  ${categories[tab].label}`}
          </Text>
        )}
      </Text>
      <Text size={28} color="brand">
        查看大图
      </Text>
    </Button>
  );
});

/** Posters for recruiting players, each with the venue's own QR code. */
export default observer(function TemplatePickPage(screen: ScreenProps<'TemplatePickPage'>) {
  const { navigation } = screen;
  const params = getParams(screen);
  const isAI = String(params.is_ai) === 'true';
  const { venue } = currentScope();
  const choice = useMemo(() => new PosterChoice(venue, isAI), [venue, isAI]);
  const { response, selectedPage: tab } = choice;
  useEffect(() => void choice.show(0), [choice]);
  useEffect(() => void askForPhoneBook(navigation), [navigation]);

  const bar = (
    <>
      <ChosenPoster choice={choice} />
      <BottomBar
        text="微信分享"
        // This is the main button only if there is a poster to share. If the posters have failed to load, the
        // retry button is more important.
        kind={choice.chosen && !response?.failure ? 'main' : 'outline'}
        busy={isChanging('marketing.drawPoster')}
        other={{ text: '短信发送', onPress: () => sendBySms(choice, params) }}
        onPress={() => shareToWechat(choice, params)}
      />
    </>
  );
  return (
    <SafeView scrollable bottomBar={bar}>
      {!isAI && <Tabs spread tabs={categories} index={tab} tabStyle={styles.tab} onChange={choice.show} />}
      {response?.posters.length ? (
        <Box flex centerV style={styles.ptb16}>
          <PosterStrip
            key={tab}
            posters={response.posters}
            chosen={choice.selectedTemplate}
            onChoose={choice.choose}
          />
          <Text center size={26} color="text2Dark" style={styles.note}>
            * 图中二维码为您的场馆专用二维码
          </Text>
        </Box>
      ) : response && !response.failure ? (
        <Empty text="暂无海报" />
      ) : (
        <LoadingOrError failure={response?.failure} onRetry={() => choice.show(tab)} />
      )}
    </SafeView>
  );
});
