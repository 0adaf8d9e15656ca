import { Card, Center, Column } from 'kovan-component/layout';
import { SafeView } from 'kovan-component/SafeView';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { useMemo } from 'react';
import { ScrollView } from 'react-native';
import { Grounds } from '@/pages/venue/manage/preview/Grounds';
import { Preview } from '@/pages/venue/manage/preview/Preview';
import { PreviewChoice, PreviewTip } from '@/pages/venue/manage/preview/PreviewPanel';
import { Announcement, FeatureLinks, Photos, PreviewBanner, VenueDetails } from './sections';

const styles = createStyle({
  top: { paddingTop: 16, gap: 16 },
  tab: { alignSelf: 'flex-start', borderTopLeftRadius: 24, borderTopRightRadius: 24, paddingHorizontal: 32 },
  choice: { paddingHorizontal: 32, paddingBottom: 8 },
  grounds: { paddingHorizontal: 16, paddingBottom: 8, marginVertical: 16 },
});

const BookingTab = () => (
  <Center height={88} color="white" style={styles.tab}>
    <Text bold role="heading" size={36} color="black">
      订场
    </Text>
    <Column width={48} height={6} borderRadius={3} color="brand" />
  </Center>
);

/** The venue's page as players see it. Nothing can be booked here. */
export default observer(function HomePreviewPage() {
  const venueId = Number(rootStore.stadium.info.id);
  const preview = useMemo(() => new Preview(venueId), [venueId]);
  return (
    <Column flex>
      <SafeView style={styles.bgBack}>
        <ScrollView showsVerticalScrollIndicator={false} stickyHeaderIndices={[1]}>
          <Column style={styles.top}>
            <PreviewBanner />
            <Photos key={venueId} />
            <VenueDetails />
            <Announcement />
            <FeatureLinks />
            <BookingTab />
          </Column>
          <Column color="white" style={styles.choice}>
            <PreviewChoice preview={preview} />
          </Column>
          <Card color="white" style={styles.grounds}>
            <Grounds preview={preview} />
          </Card>
        </ScrollView>
      </SafeView>
      <PreviewTip preview={preview} />
    </Column>
  );
});
