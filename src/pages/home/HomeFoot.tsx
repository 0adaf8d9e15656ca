import { Button } from 'kovan-component/Box';
import { Status } from 'kovan-component/Status';
import { Text } from 'kovan-component/text';
import { type GlyphName, Icons } from 'kovan-icon/Icons';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { SafeAreaView } from 'react-native-safe-area-context';
import { enter } from '@/components/entry';

const styles = createStyle({
  bar: { minHeight: 88, paddingHorizontal: 32, gap: 16 },
  label: { flexShrink: 1 },
  room: { backgroundColor: '#46391A' },
});

/** By the `value` of `progressInfo`. */
const icons: GlyphName[] = ['robot', 'clock', 'video'];

interface Way {
  icon: GlyphName;
  label: string;
  hasNews?: boolean;
  open: () => unknown;
}

/** For the manager of an approved venue that players can't book yet. */
const toGoOnline = (): Way | undefined =>
  rootStore.stadium.isToGoOnline
    ? { icon: 'stadium', label: '场馆还未上线，去设置场馆上线', open: () => enter({ to: 'StadiumProgress' }) }
    : undefined;

/** Invites the manager of a venue that may become an AI venue, and tells how far the upgrade has come. */
function toUpgrade(): Way | undefined {
  const { stadium, stadiumAIProject: project } = rootStore;
  const isOpen = project.step !== undefined && !project.isCompleteUpgrade && project.visibleProgress;
  if (!isOpen || project.checkButtonVisible) return undefined;
  if (!Number(stadium.info.allow_upgrade_ai_stadium) || !stadium.isManager()) return undefined;
  const { label, value } = project.progressInfo;
  return { icon: icons[value]!, label, hasNews: project.hasUpdate, open: project.jumpTo };
}

/** What the venue is on the way to. It lies below the tabs, where it covers none of their cards. */
export const HomeFoot = observer(() => {
  const ways = [toGoOnline(), toUpgrade()].filter((way) => way !== undefined);
  if (!ways.length) return null;
  return (
    <SafeAreaView edges={['bottom']} style={styles.room}>
      {ways.map(({ icon, label, hasNews, open }) => (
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
