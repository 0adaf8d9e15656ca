import { OutlineButton } from 'kovan-component/ActionButton';
import { Column, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { createStyle } from 'kovan-style/style';
import { eventBus } from 'kovan-util/eventBus';
import { SlidesDialog } from '@/components/dialog/SlidesDialog';
import type { SlideProps } from './Slide';
import { Headline, Slide } from './Slide';
import type { services } from './services';

const styles = createStyle({
  card: { flexGrow: 1, maxHeight: 880, paddingHorizontal: 24, paddingTop: 28, paddingBottom: 24, gap: 20 },
  skills: { flexGrow: 1, alignContent: 'stretch', gap: 16 },
  skill: { flexGrow: 1, flexBasis: '40%', minHeight: 116, gap: 8 },
  narrow: { flexBasis: '30%' },
  notes: { marginTop: 'auto', paddingTop: 16 },
});

interface ServiceSlideProps extends SlideProps {
  service: (typeof services)[number];
}

/** Presents one service: its benefits and its skills. */
export const ServiceSlide = ({ service, isVerified, actionLog }: ServiceSlideProps) => {
  const { title, headline, text, skills, notes, picture, event, pages } = service;
  return (
    <Slide picture={picture}>
      <Column color="white" borderRadius={16} style={styles.card}>
        <Headline center color="black" text={headline} />
        <Text center size={28} lineHeight={44} color="text2">
          {text}
        </Text>
        <Row wrap style={styles.skills}>
          {skills.map(([icon, name]) => (
            <Column
              key={name}
              center
              color="bg"
              borderRadius={16}
              style={[styles.skill, skills.length > 4 && styles.narrow]}
            >
              <Icons name={icon} size={48} color="brandText" />
              <Text size={28} color="black">
                {name}
              </Text>
            </Column>
          ))}
        </Row>
        {isVerified && (
          <OutlineButton onPress={() => eventBus.emit(event, actionLog)}>查看详情</OutlineButton>
        )}
      </Column>
      <Column style={styles.notes}>
        {notes.map((note) => (
          <Text key={note} center size={26} lineHeight={40} color="text2Dark">
            {note}
          </Text>
        ))}
      </Column>
      {pages && <SlidesDialog name={title} event={event} pages={pages} />}
    </Slide>
  );
};
