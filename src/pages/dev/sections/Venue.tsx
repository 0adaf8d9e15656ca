import { Column } from 'kovan-component/layout';
import { Club } from 'kovan-stadium/components/Club';
import { Media } from 'kovan-stadium/components/Media';
import { NameAddr } from 'kovan-stadium/components/NameAddr';
import { Tag } from 'kovan-stadium/components/Tag';
import { Toggle } from 'kovan-stadium/components/Toggle';
import { VipCard } from 'kovan-stadium/components/VipCard';
import { toast } from 'kovan-state/toast';
import { styles } from 'kovan-style/style';
import { useState } from 'react';

const picture = (color: string) =>
  `data:image/svg+xml,${encodeURIComponent(`<svg xmlns="http://www.w3.org/2000/svg" width="686" height="343"><rect width="100%" height="100%" fill="${color}"/></svg>`)}`;
const pictures = ['#6C8EAD', '#7FA99B', '#C9A66B'].map(picture);
const tags = ['停车场', '淋浴间', '空调', '饮水机', '更衣室', '球拍租借'].map((name) => ({ name }));

export function Venue() {
  const [isOpen, setOpen] = useState(true);
  return (
    <Column color="bg">
      <Media data={pictures} resizeMode="cover" />
      <Column color="white" borderRadius={24} padding={32} style={styles.mtb16}>
        <NameAddr name="飞羽智能羽毛球馆" isAI />
        <NameAddr
          name="思明区湖滨南路 8 号"
          distance={1700}
          locationVisible
          mobileVisible
          line={isOpen}
          onNav={() => toast('导航')}
          onTel={() => toast('电话')}
        />
        {isOpen && <Tag tags={tags} />}
        <Toggle size={14} on={isOpen} onPress={() => setOpen(!isOpen)} />
        <Tag tagInvisible />
      </Column>
      <Club onPress={() => toast('俱乐部')} />
      <VipCard style={styles.mt16} onPress={() => toast('购买')} />
    </Column>
  );
}
