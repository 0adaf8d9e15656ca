import { Center } from 'kovan-component/layout';
import { Popup } from 'kovan-component/Popup';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { type StyleProp, View, type ViewStyle } from 'react-native';

const styles = createStyle({
  panel: {
    position: 'absolute',
    width: 280,
    paddingLeft: 8,
    paddingRight: 8,
    left: 32,
    elevation: 20,
    shadowOffset: { width: 2, height: 2 },
    shadowColor: 'rgba(0,0,0, 0.1)',
    shadowOpacity: 1,
    shadowRadius: 2,
    backgroundColor: '#fff',
    borderRadius: 24,
    // Makes the panel stand out from the white rows beneath it.
    borderWidth: 1,
    borderColor: '#DCDCDC',
  },
  line: { borderBottomWidth: 1, borderColor: '#DCDCDC' },
});

/**
 * A menu that filters a list of transactions by payment channel. It opens at the position that
 * `openTradeMenu` has measured.
 */
export default observer(({ style }: { style?: StyleProp<ViewStyle> }) => {
  const { trade } = rootStore;
  if (!trade) return null;
  const { isShow, hide, types, type, from, setType, conditionStyle } = trade;
  const shown = from === 1 ? types.filter(({ id }) => id < 3) : types;
  return (
    <Popup
      label="类型"
      visible={isShow}
      hasOverlay={false}
      dialogAnimation="fade"
      onOutside={hide}
      onCancel={hide}
    >
      <View style={[styles.panel, conditionStyle, style]}>
        {shown.map(({ id, label }, index) => (
          <Center
            key={id}
            height={88}
            style={index < shown.length - 1 && styles.line}
            aria-selected={id === type}
            onPress={setType(id)}
          >
            <Text size={28} color={id === type ? 'brandText' : 'black'} bold={id === type}>
              {label}
            </Text>
          </Center>
        ))}
      </View>
    </Popup>
  );
});
