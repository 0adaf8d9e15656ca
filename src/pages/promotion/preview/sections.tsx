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
import { useAnswer } from 'kovan-state/useAnswer';
import { colors } from 'kovan-style/colors';
import { createStyle, getSize } from 'kovan-style/style';
import { quietly } from 'kovan-util/failure';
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

export const Purpose = () => (
  <Card row center color="btnDisabled" style={styles.purpose}>
    <Icons name="arrow_down" size={20} color="text2" />
    <Text center size={24} color="text2" style={styles.flex}>
      以下为球友端「Kovan运动App」场馆首页展示效果
    </Text>
    <Icons name="arrow_down" size={20} color="text2" />
  </Card>
);

/** Those that were submitted last, also while they are under review. */
export const Photos = observer(() => {
  const { stadium, file } = rootStore;
  const check = useAnswer(() => papersService.getPhotoCheck(stadium.info.id), [], { quiet: true });
  const submitted = check.data?.media_url?.filter(Boolean) ?? [];
  const pictures = submitted.length ? submitted.map((path) => file.commonUrl(path)) : stadium.medias;
  return <Media data={pictures} resizeMode="cover" />;
});

const [outer, inner] = [718, 654];

/** 1700 m for every venue: where the player is isn't known here. */
const distance = 1700;

export const Facts = observer(() => {
  const { stadium, tag } = rootStore;
  const { addr, tags: ids } = stadium.info;
  const [isOpen, setOpen] = useState(false);
  useEffect(() => void quietly(rootStore.tag.fetchList()), []);
  const tags = (ids ?? []).flatMap(
    (id) => tag.tagsMap[id] ?? tag.list.data.find((one) => one.id === id) ?? [],
  );
  return (
    <Card centerH color="white" style={styles.facts}>
      <NameAddr name={stadium.name} isAI={stadium.is_ai} width={inner} />
      <NameAddr
        locationVisible
        mobileVisible
        name={addr}
        nameStyle={styles.address}
        distance={distance}
        width={inner}
        line={isOpen && tags.length > 0}
      />
      {isOpen && (
        <Column style={styles.mt24}>
          <Tag tags={tags} tagInvisible={!tags.length} width={inner} />
        </Column>
      )}
      <Toggle on={isOpen} onPress={() => setOpen(!isOpen)} />
    </Card>
  );
});

const shine = { colors: [colors.white, colors.chosen] };

export const Announcement = observer(() => {
  const text = rootStore.stadium.info.description?.replace(/\s*\n\s*/g, ' ');
  return (
    <Card row centerV color="white" gradient={shine} style={styles.notice}>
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

/** In the players' app they lead on; here they say where the manager finds them. */
export const Offers = () => (
  <Card color="white">
    <Club width={outer} onPress={GuideTipsDialog.showStadiumClub} />
    <VipCard width={outer} tip={false} onPress={GuideTipsDialog.showStadiumVipCard} />
    <Club width={outer} name="场馆培训招生" icon="school" onPress={GuideTipsDialog.showTrain} />
  </Card>
);
