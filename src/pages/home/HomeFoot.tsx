import { Button } from 'kovan-component/Box';
import { Status } from 'kovan-component/Status';
import { Text } from 'kovan-component/text';
import { type GlyphName, Icons } from 'kovan-icon/Icons';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { SafeAreaView } from 'react-native-safe-area-context';
import { openEntry } from '@/components/entry';

const styles = createStyle({
  bar: { minHeight: 88, paddingHorizontal: 32, gap: 16 },
  label: { flexShrink: 1 },
  room: { backgroundColor: '#46391A' },
});

/** Icons for the stages of the AI upgrade, indexed by `progressInfo.value`. */
const icons: GlyphName[] = ['robot', 'clock', 'video'];

interface FooterLink {
  icon: GlyphName;
  label: string;
  hasNews?: boolean;
  open: () => unknown;
}

/**
 * Returns the link for putting an approved venue online. Only the venue's manager gets the link, and only
 * until players can book the venue.
 */
const goOnlineLink = (): FooterLink | undefined =>
  rootStore.stadium.isReadyToGoOnline
    ? {
        icon: 'stadium',
        label: '场馆还未上线，去设置场馆上线',
        open: () => openEntry({ to: 'StadiumProgress' }),
      }
    : undefined;

/**
 * Returns the link to the venue's upgrade to an AI venue, labelled with the upgrade's progress. Only a
 * manager who may upgrade the venue gets the link, and only until the upgrade is finished.
 */
function upgradeLink(): FooterLink | undefined {
  const { stadium, stadiumAIProject: project } = rootStore;
  const isOpen = project.step !== undefined && !project.isCompleteUpgrade && project.visibleProgress;
  if (!isOpen || project.checkButtonVisible) return undefined;
  if (!Number(stadium.info.allow_upgrade_ai_stadium) || !stadium.isManager()) return undefined;
  const { label, value } = project.progressInfo;
  return { icon: icons[value]!, label, hasNews: project.hasUpdate, open: project.jumpTo };
}

/**
 * Links to the venue's next steps, such as going online. They are below the tabs, so that they don't cover
 * any cards.
 */
export const HomeFoot = observer(() => {
  const links = [goOnlineLink(), upgradeLink()].filter((link) => link !== undefined);
  if (!links.length) return null;
  return (
    <SafeAreaView edges={['bottom']} style={styles.room}>
      {links.map(({ icon, label, hasNews, open }) => (
        <Button key={icon} row centerV color="chosenDark" style={styles.bar} onPress={open}>
          <Icons name={icon} size={40} color="brand" />
          <Text bold size={28} color="brand" numberOfLines={1} style={styles.label}>
            {label}
          </Text>
          {hasNews && <Status kind="now">有更新</Status>}
          <Text style={styles.flex} />
          <Icons name="arrow_right" size={28} color="brand" />
        </Button>
      ))}
    </SafeAreaView>
  );
});
