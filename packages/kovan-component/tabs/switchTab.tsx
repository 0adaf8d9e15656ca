import type { Color } from 'kovan-style/colors';
import { createStyle, getSize } from 'kovan-style/style';
import { Children, type ReactNode, useState } from 'react';
import { Animated, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Center, Column, Row } from '../layout';
import { Pager } from './Pager';
import { type Tab, TabFace } from './TabFace';
import { usePlace } from './usePlace';

interface SwitchTabProps {
  tabs?: Tab[];
  /** A page for each tab, in their order. */
  children?: ReactNode;
  currentIndex?: number;
  onPress?: (index: number, tab: Tab) => void;
  height?: number;
  innerHeight?: number;
  selectedBg?: Color;
  labelSize?: number;
  /** No: nothing marks the shown tab but its colour. */
  indicator?: boolean;
  renderIndicator?: () => ReactNode;
  renderPrefix?: () => ReactNode;
  renderSuffix?: () => ReactNode;
  tabBarStyle?: StyleProp<ViewStyle>;
  tabStyle?: StyleProp<ViewStyle>;
  indicatorStyle?: StyleProp<ViewStyle>;
  tabViewStyle?: StyleProp<ViewStyle>;
}

interface Preset {
  height: number;
  innerHeight: number;
  labelSize: number;
  /** The shown title has a short line below it in place of a panel behind it. */
  isUnderlined?: boolean;
  /** A tap turns the page by itself, and the owner isn't asked. */
  isFree?: boolean;
}

const sheet = createStyle({
  bar: { backgroundColor: '#fff', overflow: 'hidden' },
  rounded: { marginBottom: 16, borderRadius: 16 },
});

/** Tabs of equal width over pages to swipe. Taps, swipes and the owner set one and the same index. */
function switchTab({ isUnderlined, isFree, ...sizes }: Preset) {
  return (props: SwitchTabProps) => {
    const { tabs = [], height = sizes.height, innerHeight = sizes.innerHeight, onPress } = props;
    const given = (!isFree && props.currentIndex) || 0;
    const [{ index, owned }, setState] = useState({ index: given, owned: given });
    if (owned !== given) setState({ index: given, owned: given });
    const turn = (next: number) => setState({ index: next, owned: given });

    const { scrollValue, onMove } = usePlace(given);
    const count = tabs.length || 1;
    const width = Math.trunc((718 - 8 * count) / count);
    const moved = scrollValue.interpolate({
      inputRange: [-1, count],
      outputRange: ['-100%', `${count * 100}%`],
      extrapolate: 'clamp',
    });

    const highlight = () => {
      if (!isUnderlined && props.indicator === false) return null;
      if (props.renderIndicator) return props.renderIndicator();
      return isUnderlined ? (
        <Column height={height} bottom centerH>
          <Column width={40} height={6} color="brand" />
        </Column>
      ) : (
        <Center height={height}>
          <Column
            width={width}
            height={innerHeight}
            borderRadius={10}
            color={props.selectedBg ?? 'chosen'}
            bcolor="brand"
            style={!props.selectedBg && sheet.bw4}
          />
        </Center>
      );
    };
    const press = (at: number) => {
      if (!isFree) onPress?.(at, tabs[at]);
      // After a swipe the owner may name the tab that it named last.
      if (isFree || at === given) turn(at);
    };
    return (
      <Column flex>
        {props.renderPrefix?.()}
        <Row
          accessibilityRole="tablist"
          style={[sheet.bar, { height: getSize(height) }, props.tabBarStyle ?? sheet.rounded]}
        >
          <Animated.View
            pointerEvents="none"
            style={[
              StyleSheet.absoluteFill,
              { width: `${100 / count}%`, transform: [{ translateX: moved }] },
              props.indicatorStyle,
            ]}
          >
            {highlight()}
          </Animated.View>
          {tabs.map((tab, at) => (
            <Center key={at} flex height={height} style={props.tabStyle}>
              <TabFace
                tab={tab}
                width={width}
                isShown={at === index}
                height={innerHeight}
                labelSize={props.labelSize ?? sizes.labelSize}
                onPress={() => press(at)}
              />
            </Center>
          ))}
        </Row>
        <Pager index={index} onIndex={turn} onMove={onMove} style={props.tabViewStyle}>
          {Children.toArray(props.children)}
        </Pager>
        {props.renderSuffix?.()}
      </Column>
    );
  };
}

const figures = { height: 120, innerHeight: 112, labelSize: 28 };
const titles = { height: 88, innerHeight: 88, labelSize: 32, isUnderlined: true };

export const SwitchTab = switchTab(figures);
export const SwitchTabToggle = switchTab({ ...figures, isFree: true });
export const SwitchTabOnlyTitle = switchTab(titles);
export const SwitchTabWithOnlyTitleToggle = switchTab({ ...titles, isFree: true });
