import { ask } from 'kovan-component/ask';
import { Box } from 'kovan-component/Box';
import { DialogCard } from 'kovan-component/DialogCard';
import { DialogFooter } from 'kovan-component/dialogFooter';
import { Popup } from 'kovan-component/Popup';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';

const styles = createStyle({ line: { height: 64, marginTop: 8, marginBottom: 24 } });

type State = 'on' | 'off' | 'kept off';

const colorsByState = {
  on: ['brand', 'black'],
  off: ['quietSoft', 'text2'],
  'kept off': ['booked', 'white'],
};

/** Sample evenings, each a title and its periods: length in minutes, state of the light, and label. */
const examples: [title: string, periods: [minutes: number, state: State, text?: string][]][] = [
  [
    '订单18:00-20:00，系统自动控制',
    [
      [30, 'off'],
      [160, 'on', '开灯 17:30-20:10'],
      [50, 'off'],
    ],
  ],
  [
    '馆长设置关灯时段19:00-21:00',
    [
      [30, 'off'],
      [90, 'on', '17:30-19:00'],
      [120, 'kept off', '关灯 19:00-21:00'],
    ],
  ],
];

const title = '关灯时段设置示例说明';

/**
 * Opens a dialog with two examples that show what happens when the manager sets a period in which the light
 * stays off.
 */
export const showExample = () =>
  ask((answer) => {
    const close = () => answer();
    return (
      <Popup visible label={title} onCancel={close} onOutside={close}>
        <DialogCard title={title} footer={<DialogFooter confirmText="知道了" onConfirm={close} />}>
          {examples.map(([example, periods]) => (
            <Box key={example}>
              <Text size={28} lineHeight={40} color="black">
                {example}
              </Text>
              <Box row borderRadius={8} overflow="hidden" style={styles.line}>
                {periods.map(([minutes, state, text], index) => (
                  <Box key={index} center flex={minutes} color={colorsByState[state][0]}>
                    {text && (
                      <Text bold size={24} color={colorsByState[state][1]}>
                        {text}
                      </Text>
                    )}
                  </Box>
                ))}
              </Box>
            </Box>
          ))}
          <Text size={28} lineHeight={42} color="text2">
            馆长设置关灯时段，则该时段不受系统自动开灯、关灯控制，将一直处于关灯状态，为了球友体验好请谨慎设置！
          </Text>
        </DialogCard>
      </Popup>
    );
  });
