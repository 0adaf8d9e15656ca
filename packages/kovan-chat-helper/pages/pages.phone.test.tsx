import { act, configure, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Text } from 'react-native';
import { EditName } from './EditName';
import { navigate } from './navigate';
import { PageStack } from './PageStack';

jest.setTimeout(30_000);
configure({ asyncUtilTimeout: 15_000 });

const First = () => <Text>群资料</Text>;
const Member = ({ name = '', isFocused = false }) => (
  <Text>{`${name}${isFocused ? '在上面' : '被盖住'}`}</Text>
);
Member.navigatorStyle = ({ name = '' }) => ({ title: `成员${name}` });

// Turns off React's `act` warnings: the stack renders again whenever a page's transition ends.
beforeAll(() => {
  (globalThis as any).IS_REACT_ACT_ENVIRONMENT = false;
});

const go = (step: () => void) => act(async () => step());

beforeEach(async () => {
  render(
    <PageStack>
      <First />
    </PageStack>,
  );
  await screen.findByText('群资料');
});

test('a page receives its parameters, and learns whether it is on top', async () => {
  await go(() => navigate.push(Member, { name: '吴敏' }));
  await screen.findByText('成员吴敏');
  await go(() => navigate.replace(Member, { name: '陈伟' }));
  await go(() => navigate.push(EditName, { submit: jest.fn() }));
  await screen.findByText('吴敏被盖住', { includeHiddenElements: true });
  await go(() => navigate.popToTop());
  await go(() => navigate.push(Member, { name: '陈伟' }));
  await screen.findByText('成员陈伟');
  await screen.findByText('陈伟在上面');
});

test.each([
  ['an unchanged name is not submitted', '周三双打', []],
  ['a name is submitted without the spaces around it', ' 周三羽毛球 ', [['周三羽毛球']]],
])('%s', async (_, typed, submitted) => {
  const submit = jest.fn();
  await go(() => navigate.push(EditName, { title: '群名', text: '周三双打', submit }));
  const input = await screen.findByLabelText('群名');
  fireEvent.press(screen.getByText('完成'));
  expect(screen.getByLabelText('群名')).toBe(input);
  for (const text of ['周', typed]) fireEvent(input, 'change', { nativeEvent: { text } });
  fireEvent.press(screen.getByText('完成'));
  expect(submit.mock.calls).toEqual(submitted);
  if (!submitted.length) await waitFor(() => expect(screen.queryByLabelText('群名')).toBeNull());
});
