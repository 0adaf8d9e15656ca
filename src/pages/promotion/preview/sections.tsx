import { Card, Column } from 'kovan-component/layout';
import { MarqueeHorizontal } from 'kovan-component/Marquee';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { Club } from 'kovan-stadium/components/Club';
import { Media } from 'kovan-stadium/components/Media';
import { NameAddr } from 'kovan-stadium/components/NameAddr';
import { Tag } from 'kovan-stadium/components/Tag';
import { Toggle } from 'kovan-stadium/components/Toggle';
import { VipCard } from 'kovan-stadium/components/VipCard';
import { rootStore } from 'kovan-state/rootStore';
import { useRequest } from 'kovan-state/useRequest';
import { colors } from 'kovan-style/colors';
import { createStyle, getSize } from 'kovan-style/style';
import { ignoreFailure } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { papersService } from '@/stores/venue/papersService';
import { GuideTipsDialog } from './GuideTipsDialog';

const styles = createStyle({
  purpose: { minHeight: 64, paddingHorizontal: 16 },
  facts: { paddingHorizontal: 32, paddingTop: 16 },
  address: { fontSize: 28, fontWeight: 'normal' },
  notice: { height: 88, paddingHorizontal: 32, gap: 16 },
});

export const PreviewBanner = () => (
  <Card row center color="btnDisabled" style={styles.purpose}>
    <Icons name="arrow_down" size={20} color="text2" />
    <Text center size={24} color="text2" style={styles.flex}>
      以下为球友端「Kovan运动App」场馆首页展示效果
    </Text>
    <Icons name="arrow_down" size={20} color="text2" />
  </Card>
);

/** The photos that were submitted last, even if they are still under review. */
export const Photos = observer(() => {
  const { stadium, file } = rootStore;
  const check = useRequest(() => papersService.getPhotoCheck(stadium.info.id), [], { quiet: true });
  const submitted = check.data?.media_url?.filter(Boolean) ?? [];
  const pictures = submitted.length ? submitted.map((path) => file.commonUrl(path)) : stadium.medias;
  return <Media data={pictures} resizeMode="cover" />;
});

const [cardWidth, contentWidth] = [718, 654];

/** Example distance in metres: the preview doesn't know where a player is. */
const distance = 1700;

export const VenueDetails = observer(() => {
  const { stadium, tag } = rootStore;
  const { addr, tags: ids } = stadium.info;
  const [isOpen, setOpen] = useState(false);
  useEffect(() => void ignoreFailure(rootStore.tag.fetchList()), []);
  const tags = (ids ?? []).flatMap(
    (id) => tag.tagsMap[id] ?? tag.list.data.find((one) => one.id === id) ?? [],
  );
  return (
    <Card centerH color="white" style={styles.facts}>
      <NameAddr name={stadium.name} isAI={stadium.is_ai} width={contentWidth} />
      <NameAddr
        locationVisible
        mobileVisible
        name={addr}
        nameStyle={styles.address}
        distance={distance}
        width={contentWidth}
        line={isOpen && tags.length > 0}
      />
      {isOpen && (
        <Column style={styles.mt24}>
          <Tag tags={tags} tagInvisible={!tags.length} width={contentWidth} />
        </Column>
      )}
      <Toggle on={isOpen} onPress={() => setOpen(!isOpen)} />
    </Card>
  );
});

const noticeGradient = { colors: [colors.white, colors.chosen] };

export const Announcement = observer(() => {
  const text = rootStore.stadium.info.description?.replace(/\s*\n\s*/g, ' ');
  return (
    <Card row centerV color="white" gradient={noticeGradient} style={styles.notice}>
      <Text bold size={28} color="brandText">
        场馆公告
      </Text>
      {text ? (
        <MarqueeHorizontal
          textList={[{ label: text, value: text }]}
          speed={40}
          width={getSize(486)}
          height={getSize(60)}
          textStyle={{ fontSize: getSize(28), color: colors.brandText }}
        />
      ) : (
        <Text size={28} color="brandText" style={styles.flex}>
          暂无公告
        </Text>
      )}
      <Icons name="arrow_right" size={24} color="hint" />
    </Card>
  );
});

/**
 * Links to the club, the membership cards and the training. In the players' app they open pages; here they
 * only tell the manager where to find these features.
 */
export const FeatureLinks = () => (
  <Card color="white">
    <Club width={cardWidth} onPress={GuideTipsDialog.showStadiumClub} />
    <VipCard width={cardWidth} tip={false} onPress={GuideTipsDialog.showStadiumVipCard} />
    <Club width={cardWidth} name="场馆培训招生" icon="school" onPress={GuideTipsDialog.showTrain} />
  </Card>
);
