import { Button } from 'kovan-component/Box';
import { Status } from 'kovan-component/Status';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { SafeAreaView } from 'react-native-safe-area-context';

const styles = createStyle({
  bar: { minHeight: 88, paddingHorizontal: 32, gap: 16 },
  label: { flexShrink: 1 },
  room: { backgroundColor: '#46391A' },
});

/** By the `value` of `progressInfo`. */
const icons = ['robot', 'clock', 'video'];

/**
 * At the foot of the home: invites the manager of a venue that may become an AI venue, and tells how far the
 * upgrade has come. It lies below the tabs, where it covers none of their cards.
 */
export const ApplyAIProgress = observer(() => {
  const { stadium, stadiumAIProject: project } = rootStore;
  const isOpen = project.step !== undefined && !project.isCompleteUpgrade && project.visibleProgress;
  if (!isOpen || project.checkButtonVisible) return null;
  if (!Number(stadium.info.allow_upgrade_ai_stadium) || !stadium.isManager()) return null;
  const { label, value } = project.progressInfo;
  return (
    <SafeAreaView edges={['bottom']} style={styles.room}>
      <Button row centerV color="chosenDark" style={styles.bar} onPress={project.jumpTo}>
        <Icons name={icons[value]!} size={40} color="brand" />
        <Text bold size={28} color="brand" numberOfLines={1} style={styles.label}>
          {label}
        </Text>
        {project.hasUpdate && <Status kind="now">有更新</Status>}
        <Text style={styles.flex} />
        <Icons name="arrow_right" size={28} color="brand" />
      </Button>
    </SafeAreaView>
  );
});
