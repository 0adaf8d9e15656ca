import { toasts } from 'kovan-state/toast';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';

const styles = createStyle({
  place: { alignItems: 'center', justifyContent: 'center', padding: 64 },
  box: {
    maxWidth: 560,
    paddingVertical: 24,
    paddingHorizontal: 36,
    borderRadius: 12,
    backgroundColor: 'rgba(30,30,30,0.88)',
    flexDirection: 'row',
    alignItems: 'center',
  },
  loading: { flexDirection: 'column', minWidth: 240, paddingVertical: 36 },
  text: { flexShrink: 1, color: '#fff', fontSize: 30, lineHeight: 42, textAlign: 'center' },
  mark: { marginRight: 16, fontWeight: 'bold' },
});

const marks = { info: null, success: '✓', fail: '✕' };

/** Shows the toasts above everything else. */
export const ToastHost = observer(() => {
  const { text, loading } = toasts;
  if (!text && !loading) return null;
  return (
    <View
      style={[StyleSheet.absoluteFill, styles.place]}
      pointerEvents={loading?.isBlocking ? 'auto' : 'none'}
    >
      {loading && (
        <View
          style={[styles.box, styles.loading]}
          accessible
          accessibilityRole="progressbar"
          accessibilityLabel={loading.text}
        >
          <ActivityIndicator color="#fff" />
          <Text style={[styles.text, styles.mt20]}>{loading.text}</Text>
        </View>
      )}
      {text && (
        <View style={[styles.box, loading && styles.mt20]} accessible accessibilityRole="alert">
          {marks[text.kind] && <Text style={[styles.text, styles.mark]}>{marks[text.kind]}</Text>}
          <Text style={styles.text}>{text.text}</Text>
        </View>
      )}
    </View>
  );
});
