import { RefreshControl, type RefreshControlProps } from 'react-native';

export const PullControl = (props: RefreshControlProps) => (
  <RefreshControl
    tintColor="#ffbc00"
    title="加载中..."
    titleColor="#ffbc00"
    colors={['#ff0000', '#00ff00', '#0000ff']}
    progressBackgroundColor="#ffffff"
    {...props}
  />
);
