import { Button } from 'kovan-component/Box';
import { Carousel } from 'kovan-component/Carousel';
import { useEventOverlay } from 'kovan-component/eventOverlay';
import { inertIf } from 'kovan-component/focus';
import { IconButton } from 'kovan-component/IconButton';
import { Image } from 'kovan-component/image';
import { Center, Column, Row } from 'kovan-component/layout';
import { Popup } from 'kovan-component/Popup';
import { Text } from 'kovan-component/text';
import { createStyle, getSize } from 'kovan-style/style';
import type { ActionLog } from 'kovan-util/actionLog';
import { useEffect, useState } from 'react';
import { type ImageSourcePropType, ScrollView, View } from 'react-native';

export interface SlidesPage {
  /** The page's name in the action log, and its heading unless `heading` is set. */
  title: string;
  heading?: string;
  /** List items. A pair is shown as a bold term followed by its meaning. */
  lines?: (string | [term: string, meaning: string])[];
  /** Small text right below `lines`. */
  note?: string;
  /**
   * Heading above `text`. Without it, neither `text` nor `ending` is shown. `ending` is an optional,
   * highlighted last sentence after `text`.
   */
  label?: string;
  text?: string;
  ending?: string;
  /** Shown as a square, or at about half that height if the page has `lines`. */
  picture?: ImageSourcePropType;
  caption?: string;
}

const styles = createStyle({
  frame: { width: 750, maxHeight: '100%', paddingTop: 24 },
  pages: { height: 1076, flexShrink: 1 },
  close: { position: 'absolute', top: 14, left: 14 },
  body: { padding: 32, gap: 32 },
  words: { paddingHorizontal: 28, paddingTop: 48, gap: 40 },
  lines: { gap: 40 },
  line: { gap: 12 },
  mark: { marginTop: 11 },
  note: { marginTop: getSize(-40), marginLeft: 32 },
  bars: { marginTop: 16, gap: 8 },
});

const BulletList = ({ lines = [], note }: SlidesPage) => (
  <Column style={styles.lines}>
    {lines.map((line) => {
      const [term, meaning] = typeof line === 'string' ? ['', line] : line;
      return (
        <Row key={meaning} style={styles.line}>
          <Column width={20} height={20} borderRadius={4} color="brand" style={styles.mark} />
          <Text size={28} lineHeight={42} color="black" style={styles.flex}>
            <Text bold>{term}</Text>
            {meaning}
          </Text>
        </Row>
      );
    })}
    {note && (
      <Text size={24} lineHeight={36} color="text2" style={styles.note}>
        {note}
      </Text>
    )}
  </Column>
);

const HighlightedText = ({ label, text, ending }: SlidesPage) => (
  <Column style={styles.words}>
    <Text size={28} color="text2">
      {label}
    </Text>
    <Text size={28} lineHeight={56} color="text2">
      {text}
      <Text color="black">{ending}</Text>
    </Text>
  </Column>
);

const Body = (page: SlidesPage) => (
  <Column style={styles.body}>
    {page.lines && <BulletList {...page} />}
    {page.label && <HighlightedText {...page} />}
    {page.picture && (
      <Column color="black" borderRadius={16} overflow="hidden">
        <Image aria-hidden source={page.picture} width={586} height={page.lines ? 312 : 586} />
      </Column>
    )}
    {page.caption && (
      <Text center size={28} lineHeight={44} color="text2">
        {page.caption}
      </Text>
    )}
  </Column>
);

interface SlidesProps {
  name: string;
  pages: SlidesPage[];
  actionLog?: ActionLog;
  onClose: () => void;
}

function Slides({ name, pages, actionLog, onClose }: SlidesProps) {
  const [at, show] = useState(0);
  const { title } = pages[at]!;
  useEffect(() => void actionLog?.([name, title]), [actionLog, name, title]);
  const subtitle = `· ${name} ·`;
  return (
    <View style={styles.frame} pointerEvents="box-none">
      <Carousel
        pageWidth={650}
        sneak={20}
        swipeThreshold={0.2}
        currentPage={at}
        onPageChange={show}
        style={styles.pages}
      >
        {pages.map(({ heading, ...page }, index) => (
          <Column
            key={page.title}
            flex
            color="white"
            borderRadius={24}
            overflow="hidden"
            {...inertIf(index !== at)}
          >
            <Center height={200} color="chosen">
              {heading !== subtitle && (
                <Text size={28} lineHeight={42} color="brandText">
                  {subtitle}
                </Text>
              )}
              <Text bold role="heading" size={44} lineHeight={64} color="black">
                {heading ?? page.title}
              </Text>
              <IconButton
                name="close"
                color="black"
                accessibilityLabel="关闭"
                style={styles.close}
                onPress={onClose}
              />
            </Center>
            <ScrollView tabIndex={0}>
              <Body {...page} />
            </ScrollView>
          </Column>
        ))}
      </Carousel>
      <Row center style={styles.bars}>
        {pages.map((page, index) => (
          <Button
            key={page.title}
            center
            width={96}
            height={88}
            accessibilityLabel={page.title}
            aria-selected={index === at}
            onPress={() => show(index)}
          >
            <Column width={96} height={8} color={index === at ? 'brand' : 'brand20'} />
          </Button>
        ))}
      </Row>
    </View>
  );
}

/**
 * A dialog that explains something page by page. It opens on the app event `event`. If the event carries an
 * `ActionLog`, every page shown is logged with it.
 */
export function SlidesDialog({ event, ...slides }: Pick<SlidesProps, 'name' | 'pages'> & { event: string }) {
  const { visible, values, close } = useEventOverlay<[ActionLog]>(event);
  return (
    <Popup visible={visible} label={slides.name} onCancel={close} onOutside={close}>
      <Slides {...slides} actionLog={values[0]} onClose={close} />
    </Popup>
  );
}
