/*
 * Lists the whole icon set by name: font glyphs from the JSON table, then the icons named in
 * sizeClasses, below a tappable badge icon and the voice animation.
 */
import { AnimateVoice } from 'kovan-component/AnimateVoice';
import { Center, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import codes from 'kovan-icon/font/glyphs.json';
import { Icon } from 'kovan-icon/Icon';
import { type GlyphName, Icons } from 'kovan-icon/Icons';
import { sizeClasses } from 'kovan-icon/sizeClasses';
import type { ReactNode } from 'react';
import { IconTap } from '@/components/buttons/IconTap';

/**
 * Clips its content and keeps the name to one line, so a large icon or long name cannot upset the
 * grid.
 */
const Sample = ({ name, children }: { name: string; children: ReactNode }) => (
  <Center width={172} padding={8} color="bg" margin={1} overflow="hidden">
    {children}
    <Text size={16} numberOfLines={1}>
      {name}
    </Text>
  </Center>
);

/**
 * Takes the third element of each size class and collects its keys. The default {} lets a class
 * without icons add nothing. The names also serve as React keys, so they should be unique across
 * classes.
 */
const keys = Object.values(sizeClasses).flatMap(([, , icons = {}]) => Object.keys(icons));

export const IconPictures = () => (
  <>
    <Row centerV>
      <IconTap name="message" badge accessibilityLabel="消息" onTap={() => {}} />
      <AnimateVoice color="brand" />
    </Row>
    <Row wrap>
      {(Object.keys(codes) as GlyphName[]).map((name) => (
        <Sample key={name} name={name}>
          <Icons name={name} size={48} color="black" />
        </Sample>
      ))}
    </Row>
    <Row wrap style={{ backgroundColor: '#bbb' }}>
      {keys.map((name) => (
        <Sample key={name} name={name}>
          <Icon name={name} />
        </Sample>
      ))}
    </Row>
  </>
);
