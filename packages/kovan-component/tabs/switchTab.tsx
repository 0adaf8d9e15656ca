import type { Color } from 'kovan-style/colors';
import { createStyle, getSize } from 'kovan-style/style';
import { Children, type ReactNode, useState } from 'react';
import { Animated, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Center, Column, Row } from '../layout';
import { Pager } from './Pager';
import { type Tab, TabFace } from './TabFace';
import { usePagerPosition } from './usePagerPosition';

interface SwitchTabProps {
  tabs?: Tab[];
  /** One page per tab, in the same order. */
  children?: ReactNode;
  currentIndex?: number;
  onPress?: (index: number, tab: Tab) => void;
  height?: number;
  innerHeight?: number;
  selectedBg?: Color;
  labelSize?: number;
  /**
   * If false, hides the panel behind the open tab. Only the colour and weight of its label then mark the tab
   * as open.
   */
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
  /** Marks the open tab with a short line below it, instead of a panel behind it. */
  isUnderlined?: boolean;
  /** A tap opens the tab directly. `currentIndex` and `onPress` are ignored. */
  isUncontrolled?: boolean;
}

const sheet = createStyle({
  bar: { backgroundColor: '#fff', overflow: 'hidden' },
  rounded: { marginBottom: 16, borderRadius: 16 },
});

/**
 * Creates a component with tabs of equal width above swipeable pages. Taps, swipes and `currentIndex` all set
 * the same index.
 */
function switchTab({ isUnderlined, isUncontrolled, ...sizes }: Preset) {
  return (props: SwitchTabProps) => {
    const { tabs = [], height = sizes.height, innerHeight = sizes.innerHeight, onPress } = props;
    const controlledIndex = (!isUncontrolled && props.currentIndex) || 0;
    const [{ index, syncedIndex }, setState] = useState({
      index: controlledIndex,
      syncedIndex: controlledIndex,
    });
    if (syncedIndex !== controlledIndex) setState({ index: controlledIndex, syncedIndex: controlledIndex });
    const setIndex = (next: number) => setState({ index: next, syncedIndex: controlledIndex });

    const { scrollValue, onMove } = usePagerPosition(controlledIndex);
    const count = tabs.length || 1;
    const width = Math.trunc((718 - 8 * count) / count);
    const indicatorOffset = scrollValue.interpolate({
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
      if (!isUncontrolled) onPress?.(at, tabs[at]);
      // Usually, `onPress` makes the parent pass a new `currentIndex`. Set the index here if the tapped tab
      // is already the `currentIndex`, but the user has swiped away from it: the prop then doesn't change.
      if (isUncontrolled || at === controlledIndex) setIndex(at);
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
              { width: `${100 / count}%`, transform: [{ translateX: indicatorOffset }] },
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
        <Pager index={index} onIndexChange={setIndex} onMove={onMove} style={props.tabViewStyle}>
          {Children.toArray(props.children)}
        </Pager>
        {props.renderSuffix?.()}
      </Column>
    );
  };
}

const panelPreset = { height: 120, innerHeight: 112, labelSize: 28 };
const underlinedPreset = { height: 88, innerHeight: 88, labelSize: 32, isUnderlined: true };

export const SwitchTab = switchTab(panelPreset);
export const SwitchTabToggle = switchTab({ ...panelPreset, isUncontrolled: true });
export const SwitchTabOnlyTitle = switchTab(underlinedPreset);
export const SwitchTabWithOnlyTitleToggle = switchTab({ ...underlinedPreset, isUncontrolled: true });
